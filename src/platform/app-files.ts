/** The app's own folder on the phone or the computer. Browsers have none. */
export abstract class AppFiles {
  /** The folder's URL, which ends in a slash. Known once the platform is ready. */
  abstract readonly folder: string;
  /** Fails if there is no such file. */
  abstract read(name: string): Promise<Blob>;
  /** Replaces a file of the same name. */
  abstract write(name: string, content: Blob): Promise<void>;
}
