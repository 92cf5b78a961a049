import { Injectable } from '@angular/core';
import { TabletService } from '../../tablet.service';
import { ImageToolsService } from '../../tavrino/services/image-tools.service';
import { PopInService } from '../../tavrino/services/pop-in.service';
import { SettingsService } from '../settings.service';

/** The way from a chosen picture back to the page that shows the background. */
@Injectable({ providedIn: 'root' })
export class BackgroundChangeService {
  constructor(
    private readonly settings: SettingsService,
    private readonly imageTools: ImageToolsService,
    private readonly tablet: TabletService,
    private readonly popIns: PopInService,
  ) {}

  /** The page opens at once, and shows the picture when it is saved. */
  async takeFrom(address: string): Promise<void> {
    // The error service tells of a picture that can't be read
    const picture = await this.imageTools.getBlobFromUrl(address).catch(() => undefined);
    if (!picture) return;
    void this.tablet.pushDetail('background');
    await this.save(picture);
  }

  /** Whether it worked. If not, the user has been told. */
  async save(picture: Blob | string): Promise<boolean> {
    try {
      await this.settings.saveBackground(picture);
      return true;
    } catch {
      this.popIns.showMessage('SERVER_ERROR', true);
      return false;
    }
  }
}
