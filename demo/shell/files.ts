import { AppFiles } from '../../src/platform/app-files';
import { Camera, PictureOptions } from '../../src/platform/camera';
import { chooseFile } from '../../src/platform/file-dialog';
import { device } from './vault';

/** A page can't reach the disk: the demo home keeps a folder for each device. */
export class DemoFiles implements AppFiles {
  readonly folder: string;

  constructor(shell: 'phone' | 'desktop') {
    this.folder = `${location.origin}/shell/files/${device}/${shell}/`;
  }
  async read(name: string): Promise<Blob> {
    const content = await (await fetch(this.folder + name)).blob();
    if (!content.size) throw new Error(`There is no file ${name}`);
    return content;
  }
  async write(name: string, body: Blob): Promise<void> {
    const { ok } = await fetch(this.folder + name, { method: 'PUT', body });
    if (!ok) throw new Error(`${name} can't be written`);
  }
}

/** The browser's file input plays library and camera; on a real phone it opens these very two. */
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
    return canvas.toDataURL('image/jpeg', quality / 100).split(',')[1];
  }
}
