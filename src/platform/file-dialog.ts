export interface FileFilter {
  name: string;
  extensions: string[];
}

/** Lets the user choose a file. A shell also brings the app's window to the front. */
export abstract class FileDialog {
  /** URL of the file; undefined if the user cancels. */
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
  input.hidden = true;
  document.body.append(input); // Safari on iPhones may forget an input that isn't in the page
  return new Promise((resolve) => {
    input.onchange = input.oncancel = () => {
      input.remove();
      resolve(input.files?.[0]);
    };
    input.click();
  });
}
