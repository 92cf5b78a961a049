import { Injectable } from '@angular/core';

export interface LivePicture {
  /** The current picture as a data URL. */
  snap(): string;
  stop(): void;
}

/** The computer's camera. The desktop shell uses the browser's API too. */
@Injectable({ providedIn: 'root' })
export class Webcam {
  /** False on pages over plain HTTP, which have no access to cameras. */
  readonly isSupported = !!navigator.mediaDevices;

  /** Resolves with the first picture. Rejects if there is no camera or the user denies access. */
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
