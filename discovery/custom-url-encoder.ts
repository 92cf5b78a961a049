import { HttpParameterCodec } from '@angular/common/http';

/** Encodes the login form. Angular's own codec leaves marks such as "@" and "=" as they are. */
export class CustomURLEncoder implements HttpParameterCodec {
  encodeKey = encodeURIComponent;
  encodeValue = encodeURIComponent;
  decodeKey = decodeURIComponent;
  decodeValue = decodeURIComponent;
}
