import { Injectable } from '@angular/core';

export interface LivePicture {
  /** What the camera sees now, as a data URL. */
  snap(): string;
  stop(): void;
}

/** The computer's camera, which the desktop shell reaches as every browser does. */
@Injectable({ providedIn: 'root' })
export class Webcam {
  /** Pages over plain HTTP get none. */
  readonly isSupported = !!navigator.mediaDevices;

  /** Settles with the first picture. Fails if there is no camera, or the user refuses it. */
  async attach(video: HTMLVideoElement): Promise<LivePicture> {
    const stream = await navigator.mediaDevices.getUserMedia({ video: { height: 1080 } });
    const stop = () => stream.getTracks().forEach((track) => track.stop());
    video.srcObject = stream;
    try {
      await video.play();
    } catch (error) {
      stop();
      throw error;
    }
    return { stop, snap: () => frameOf(video) };
  }
}

function frameOf(video: HTMLVideoElement): string {
  const canvas = document.createElement('canvas');
  canvas.width = video.videoWidth;
  canvas.height = video.videoHeight;
  canvas.getContext('2d')!.drawImage(video, 0, 0);
  return canvas.toDataURL('image/jpeg');
}
