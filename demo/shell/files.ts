/*
 * Replaces the disk, the camera and the photo library with what a web page can do. DemoFiles turns
 * file names into requests to the demo home, and DemoCamera turns a chosen image into JPEG data.
 */
import { AppFiles } from '../../src/platform/app-files';
import { Camera, PictureOptions } from '../../src/platform/camera';
import { chooseFile } from '../../src/platform/file-dialog';
import { device } from './vault';

/** Stores the app's files in the demo home, since a page has no access to the disk. */
export class DemoFiles implements AppFiles {
  readonly folder: string;

  constructor(shell: 'phone' | 'desktop') {
    // The final slash is needed, since read and write append the name directly. Phone and desktop
    // have separate folders even on the same device.
    this.folder = `${location.origin}/shell/files/${device}/${shell}/`;
  }
  async read(name: string): Promise<Blob> {
    const content = await (await fetch(this.folder + name)).blob();
    // An empty answer counts as a missing file, whatever its status.
    if (!content.size) throw new Error(`There is no file ${name}`);
    return content;
  }
  async write(name: string, body: Blob): Promise<void> {
    const { ok } = await fetch(this.folder + name, { method: 'PUT', body });
    if (!ok) throw new Error(`${name} can't be written`);
  }
}

/** Simulates camera and photo library by a file input. */
export class DemoCamera implements Camera {
  async canTakePicture(): Promise<boolean> {
    return true;
  }
  async getPicture({ source, quality }: PictureOptions): Promise<string> {
    const capture = source === 'camera' ? { capture: 'environment' } : {};
    const file = await chooseFile({ accept: 'image/*', ...capture });
    if (!file) throw new Error('No picture was chosen');
    const picture = await createImageBitmap(file);
    const { width, height } = picture;
    const canvas = Object.assign(document.createElement('canvas'), { width, height });
    canvas.getContext('2d')!.drawImage(picture, 0, 0);
    // The canvas expects a quality from 0 to 1, so 80 becomes 0.8. Only the part after the comma
    // is returned, the bare Base64 data without the "data:image/jpeg;base64" prefix.
    return canvas.toDataURL('image/jpeg', quality / 100).split(',')[1];
  }
}
