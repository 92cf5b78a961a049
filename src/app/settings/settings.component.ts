/*
 * Gathers the conditions that the settings menu depends on: the kind of device, a paired watch,
 * the box's installer feature and the stored full-screen flag. What is known at once is a plain
 * field, while answers that come later are a signal or streams, so creating the component doesn't
 * wait for them. The markup is in a template file of its own.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { EMPTY, from } from 'rxjs';
import { isWatchPaired } from '../../../plugins/varko-tavrino-watchplugin/tavrino-watch';
import { DeviceInfo, isWallTablet } from '../../platform/device-info';
import { TavrinoStorageService } from '../../platform/tavrino-storage.service';
import { KnxIpSecureService } from '../services-api/box/knx-ip-secure.service';
import { BoxReader } from '../services-api/connection/box-reader';
import { TabletService } from '../tablet.service';
import { MasterPageComponent } from '../tavrino/frames/master-page/master-page.component';

/** The menu with the settings available on this device and box. */
@Component({
  selector: 'us-settings',
  imports: [AsyncPipe, MasterPageComponent, TranslatePipe],
  templateUrl: './settings.component.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SettingsComponent {
  /**
   * toSignal needs an injection context, which field initialisers have. The signal is undefined
   * until the promise has resolved.
   */
  protected readonly hasWatch = toSignal(from(isWatchPaired()));
  /** False on the manufacturer's wall tablet, which has no home screen. */
  protected readonly isMobilePlatform =
    !isWallTablet(this.deviceInfo) &&
    (this.deviceInfo.system === 'ios' || this.deviceInfo.system === 'android');
  protected readonly isInstallerAccessAvailable$ = this.reader.follow(
    () => this.knxIpSecure.isInstallerAccountActivationAvailable(),
    false,
  );
  /**
   * On other systems EMPTY ends without a value, so an async pipe on it stays null and the storage
   * isn't read.
   */
  protected readonly isFullScreenModeObservable =
    this.deviceInfo.system === 'electron' ? this.storage.get<boolean>('isFullScreen') : EMPTY;

  constructor(
    protected readonly tablet: TabletService,
    private readonly deviceInfo: DeviceInfo,
    private readonly storage: TavrinoStorageService,
    private readonly knxIpSecure: KnxIpSecureService,
    private readonly reader: BoxReader,
  ) {}

  /** Only stores the setting. The root component applies it. */
  protected setFullScreenMode(fullScreenMode: boolean): void {
    // The key has to be the one that isFullScreenModeObservable reads.
    void this.storage.set('isFullScreen', fullScreenMode);
  }
}
