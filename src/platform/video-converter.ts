/** Where the converted stream is served: MPEG-TS, in binary messages. */
export const LOCAL_VIDEO_ADDRESS = 'ws://localhost:48127';

/** The desktop shell turns one camera's RTSP stream at a time into what a page can decode. */
export abstract class VideoConverter {
  /** Settles once it has started. Tells an address only if it had to leave the usual one. */
  abstract transcode(url: string): Promise<string | void>;
  /** Also answers when nothing runs. */
  abstract stopTranscode(): Promise<void>;
}
