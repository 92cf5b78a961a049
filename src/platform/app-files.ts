/** The app's own folder on the phone or the computer. Browsers have none. */
export abstract class AppFiles {
  /** URL of the folder, ending in a slash. Set when the platform is ready. */
  abstract readonly folder: string;
  /** Rejects if the file doesn't exist. */
  abstract read(name: string): Promise<Blob>;
  /** Replaces a file of the same name. */
  abstract write(name: string, content: Blob): Promise<void>;
}
