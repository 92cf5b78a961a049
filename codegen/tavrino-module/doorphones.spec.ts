import { getters, itSends, operations, setters } from '../testing/client-requests';
import { DEVICE_LINES } from '../testing/shared-requests';
import { DoorphoneService, StrikeService } from './doorphones';

itSends(
  DoorphoneService,
  '{UID}',
  `
  ${DEVICE_LINES}
  ${operations('getImageURL getVideoURL updateStreamProfile wakeCameraUp')}
  ${getters(`
    address authenticationEnabled cameraMediaConfiguration currentSelectedImageConfiguration
    currentSelectedVideoConfiguration distantEnabled doorphoneCategory doorphoneType driver
    zLineValue isDisplayInOstraAccessApp isImage isProfiles isVideo isVideoGateway password port
    sipId sipPassword user
  `)}
  ${setters(`
    address authenticationEnabled currentSelectedImageConfiguration
    currentSelectedVideoConfiguration distantEnabled doorphoneCategory doorphoneType zLineValue
    isDisplayInOstraAccessApp isVideoGateway password port sipId sipPassword user
  `)}
  `,
);

itSends(
  StrikeService,
  '{UID}',
  `
  ${DEVICE_LINES}
  ${getters('isOpen pulseDuration')}
  ${setters('pulseDuration')}
  `,
);
