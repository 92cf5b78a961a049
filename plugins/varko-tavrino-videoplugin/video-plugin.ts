import { Injectable } from '@angular/core';
import { NativeBridge } from '../../src/platform/native-bridge';

/** Hears "started", then what the user presses in the player, then "closed". */
type Listener = (event: string) => void;

/** The phone's own full-screen player, for live video and for recordings. */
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

  /** Callers learn nothing of failures: they rely on timers of their own. */
  private call(action: string, values: unknown[], callback: Listener): void {
    this.bridge.exec(callback, () => undefined, 'VideoPlugin', action, values);
  }
}
