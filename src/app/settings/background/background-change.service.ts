import { Injectable } from '@angular/core';
import { TabletService } from '../../tablet.service';
import { ImageToolsService } from '../../tavrino/services/image-tools.service';
import { PopInService } from '../../tavrino/services/pop-in.service';
import { SettingsService } from '../settings.service';

/** Saves a chosen background picture and returns to the page that shows it. */
@Injectable({ providedIn: 'root' })
export class BackgroundChangeService {
  constructor(
    private readonly settings: SettingsService,
    private readonly imageTools: ImageToolsService,
    private readonly tablet: TabletService,
    private readonly popIns: PopInService,
  ) {}

  /** Opens the page at once. The picture appears when it has been saved. */
  async takeFrom(address: string): Promise<void> {
    // An error has been shown to the user
    const picture = await this.imageTools.getBlobFromUrl(address).catch(() => undefined);
    if (!picture) return;
    void this.tablet.pushDetail('background');
    await this.save(picture);
  }

  /** Returns false after an error, which is shown to the user. */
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
