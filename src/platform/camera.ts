export interface PictureOptions {
  source: 'camera' | 'library';
  /** From 0 to 100. */
  quality: number;
  correctOrientation: boolean;
  encoding?: 'jpeg';
  direction?: 'back';
  allowEdit?: boolean;
}

/** The phone's camera and its photo library. Computers and browsers have neither. */
export abstract class Camera {
  abstract canTakePicture(): Promise<boolean>;
  /** One picture as Base64. Rejects if the user cancels. */
  abstract getPicture(options: PictureOptions): Promise<string>;
}
