export interface FileFilter {
  name: string;
  extensions: string[];
}

/** Lets the user choose a file of the computer. A shell brings the app's window to the front with it. */
export abstract class FileDialog {
  /** An address from which the app can load the file; nothing when the user cancels. */
  abstract open(filter: FileFilter): Promise<string | undefined>;
}

export class BrowserFileDialog implements FileDialog {
  async open({ extensions }: FileFilter): Promise<string | undefined> {
    const file = await chooseFile({ accept: extensions.map((ending) => `.${ending}`).join() });
    return file && URL.createObjectURL(file);
  }
}

export function chooseFile(options: {
  accept: string;
  capture?: string;
}): Promise<File | undefined> {
  const input = Object.assign(document.createElement('input'), { type: 'file' }, options);
  return new Promise((resolve) => {
    input.onchange = input.oncancel = () => resolve(input.files?.[0]);
    input.click();
  });
}
