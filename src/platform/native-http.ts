/** The phone's own requests, which know no cross-origin rules. */
export abstract class NativeHttp {
  /** Settles with any success; else fails with the `status` of the answer, if there was one. */
  abstract get(url: string): Promise<unknown>;
  /**
   * Stores what `url` gives as a file of the app's cache and tells where it lies. Ends the request and fails
   * after so many milliseconds.
   */
  abstract download(
    url: string,
    headers: Record<string, string>,
    file: string,
    timeout: number,
  ): Promise<string>;
  /** Where a page can load such a file from, if the web view doesn't take its place as it is. */
  addressOfFile?(place: string): string;
}
