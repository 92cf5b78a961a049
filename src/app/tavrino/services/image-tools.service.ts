import { HttpClient } from '@angular/common/http';
import { Injectable } from '@angular/core';
import { firstValueFrom } from 'rxjs';

/** Converts, crops and resizes pictures. */
@Injectable({ providedIn: 'root' })
export class ImageToolsService {
  constructor(private readonly http: HttpClient) {}

  /** The picture as a data URL. */
  getBase64FromBlob(blob: Blob): Promise<string> {
    return new Promise((resolve, reject) => {
      const reader = new FileReader();
      reader.onload = () => resolve(reader.result as string);
      reader.onerror = () => reject(reader.error);
      reader.readAsDataURL(blob);
    });
  }

  getBlobFromUrl(url: string): Promise<Blob> {
    return firstValueFrom(this.http.get(url, { responseType: 'blob' }));
  }

  async getBase64FromUrl(url: string): Promise<string> {
    return this.getBase64FromBlob(await this.getBlobFromUrl(url));
  }

  /**
   * Crops a picture to its central square and returns a PNG, `size` pixels wide. Without `size` it isn't scaled,
   * unless it is larger than `maxSize`.
   */
  async resizeImageInSquare(
    base64: string,
    size?: number | null,
    maxSize = Infinity,
  ): Promise<Blob | null> {
    const image = await load(base64);
    const side = Math.min(image.width, image.height);
    const canvas = document.createElement('canvas');
    canvas.width = canvas.height = size || Math.min(side, maxSize);
    canvas
      .getContext('2d')!
      .drawImage(
        image,
        (image.width - side) / 2,
        (image.height - side) / 2,
        side,
        side,
        0,
        0,
        canvas.width,
        canvas.height,
      );
    return new Promise((resolve) => canvas.toBlob(resolve, 'image/png'));
  }
}

function load(source: string): Promise<HTMLImageElement> {
  return new Promise((resolve, reject) => {
    const image = new Image();
    image.onload = () => resolve(image);
    image.onerror = reject;
    image.src = source;
  });
}
