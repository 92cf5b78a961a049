/** HTTP requests by the phone's native code, without cross-origin restrictions. */
export abstract class NativeHttp {
  /** Resolves on success; otherwise rejects with the `status`, if there was a response. */
  abstract get(url: string): Promise<unknown>;
  /**
   * Downloads `url` into a file in the app's cache and returns its path. Aborts the request and rejects after the
   * given number of milliseconds.
   */
  abstract download(
    url: string,
    headers: Record<string, string>,
    file: string,
    timeout: number,
  ): Promise<string>;
  /** URL of a downloaded file, for web views that can't load its path directly. */
  addressOfFile?(place: string): string;
}
