import { Injectable, Optional, signal } from '@angular/core';
import { Observable, defer, map, shareReplay, switchMap } from 'rxjs';
import { AppFiles } from '../../platform/app-files';
import { DeviceInfo } from '../../platform/device-info';
import { TavrinoStorageService } from '../../platform/tavrino-storage.service';
import { FirebaseAnalyticsService } from '../firebase-analytics.service';
import { ImageToolsService } from '../tavrino/services/image-tools.service';

const LONGEST_SIDE = 1024;

/** Settings of this device. */
@Injectable({ providedIn: 'root' })
export class SettingsService {
  /** Name of the background picture's file. It contains a PNG, despite its ending. */
  readonly backgroundImagePath = 'tavrino-background.jpg';
  readonly defaultBackground = 'assets/images/settings/default_background.jpg';

  /** URL of the background picture. */
  readonly backgroundFullPath = signal<string | undefined>(undefined);

  /** Whether changes of pages are animated. */
  readonly transition$: Observable<boolean>;

  private lastSave: Promise<unknown>;
  private backgroundKey = 0;

  constructor(
    private readonly deviceInfo: DeviceInfo,
    private readonly storage: TavrinoStorageService,
    private readonly imageTools: ImageToolsService,
    private readonly analytics: FirebaseAnalyticsService,
    @Optional() private readonly files: AppFiles | null,
  ) {
    this.transition$ = defer(() => deviceInfo.ready).pipe(
      switchMap(() => storage.get<boolean>('hasTransition')),
      map(({ value }) => !!value),
      shareReplay(1),
    );
    this.lastSave = deviceInfo.ready.then(() => this.loadBackground());
  }

  updateScreenTransition(value: boolean): void {
    void this.storage.set('hasTransition', value);
  }

  /** Whether the app runs in a plain browser, which can't store a background picture. */
  isDevelopmentPlatform(): boolean {
    return !this.files;
  }

  /** Saves a picture or its data URL. Runs one after the other, since there is only one file. */
  saveBackground(data: Blob | string): Promise<void> {
    const save = this.lastSave.then(() => this.write(data));
    this.lastSave = save.catch(() => undefined);
    return save;
  }

  private async write(data: Blob | string): Promise<void> {
    if (!this.files) throw new Error("Can't save background on this platform");
    const source = typeof data === 'string' ? data : await this.imageTools.getBase64FromBlob(data);
    const square = await this.imageTools.resizeImageInSquare(source, null, LONGEST_SIDE);
    if (!square) throw new Error('The picture is empty');
    await this.files.write(this.backgroundImagePath, square);
    await this.loadBackground();
  }

  private async loadBackground(): Promise<void> {
    const path = this.files && (await this.findBackground(this.files).catch(() => undefined));
    this.backgroundFullPath.set(path ?? this.defaultBackground);
    if (path) this.analytics.logEvent('background_changed', { description: 'Background changed' });
  }

  private async findBackground(files: AppFiles): Promise<string> {
    const picture = await files.read(this.backgroundImagePath);
    if (this.deviceInfo.system !== 'electron') return this.imageTools.getBase64FromBlob(picture);
    // A new URL, since the browser would otherwise show the cached picture
    this.backgroundKey = Math.max(Date.now(), this.backgroundKey + 1);
    const path = `${files.folder}${this.backgroundImagePath}?${this.backgroundKey}`;
    return path.replaceAll('\\', '/').replaceAll(' ', '%20');
  }
}
