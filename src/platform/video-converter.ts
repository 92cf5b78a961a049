/** WebSocket address of the converted stream: MPEG-TS, in binary messages. */
export const LOCAL_VIDEO_ADDRESS = 'ws://localhost:48127';

/** Converts the RTSP stream of a camera to MPEG-TS, which a page can decode. One stream at a time. */
export abstract class VideoConverter {
  /** Resolves when it has started, with an address only if it differs from `LOCAL_VIDEO_ADDRESS`. */
  abstract transcode(url: string): Promise<string | void>;
  /** Also resolves if nothing is running. */
  abstract stopTranscode(): Promise<void>;
}
