import { Injectable } from '@angular/core';
import { NativeBridge } from '../../src/platform/native-bridge';

/** Receives "started", then the buttons that the user presses in the player, then "closed". */
type Listener = (event: string) => void;

/** The phone's native full-screen player, for live video and recordings. */
@Injectable({ providedIn: 'root' })
export class VideoPlugin {
  constructor(private readonly bridge: NativeBridge) {
    console.log('VideoPlugin is ready');
  }

  play(url: string, callback: Listener): void {
    this.call('play', [url], callback);
  }

  playWithCredential(
    url: string,
    callback: Listener,
    login: string | null,
    password: string | null,
    canZoom: boolean,
    canRecord: boolean,
    isImage: boolean,
    isVideo: boolean,
    canWakeUp: boolean,
  ): void {
    const abilities = [canZoom, canRecord, isImage, isVideo, canWakeUp];
    this.call('play', [url, login, password, ...abilities], callback);
  }

  replay(url: string, callback: Listener): void {
    this.call('replay', [url], callback);
  }

  replayWithCredential(
    url: string,
    callback: Listener,
    login: string | null,
    password: string | null,
  ): void {
    this.call('replay', [url, login, password], callback);
  }

  /** Logs failures only. Callers use timeouts of their own. */
  private call(action: string, values: unknown[], callback: Listener): void {
    this.bridge.exec(callback, () => undefined, 'VideoPlugin', action, values);
  }
}
