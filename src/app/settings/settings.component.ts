import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { EMPTY, catchError, of } from 'rxjs';
import { DeviceInfo } from '../../platform/device-info';
import { TavrinoStorageService } from '../../platform/tavrino-storage.service';
import { KnxIpSecureService } from '../services-api/box/knx-ip-secure.service';
import { TabletService } from '../tablet.service';
import { RoundButtonComponent } from '../tavrino/controls/round-button/round-button.component';
import { MasterPageComponent } from '../tavrino/frames/master-page/master-page.component';

/** Only phones with the watch's native part have this. */
interface WatchWindow {
  TavrinoWatch?: {
    isPaired(
      text: string,
      success: (answer: string) => void,
      failure: (error: unknown) => void,
    ): void;
  };
}

/** The doors to the settings that this device and this box have. */
@Component({
  selector: 'us-settings',
  imports: [AsyncPipe, MasterPageComponent, RoundButtonComponent, TranslatePipe],
  templateUrl: './settings.component.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SettingsComponent {
  protected readonly hasWatch = signal(false);
  /** The maker's wall tablet has no home screen. */
  protected readonly isMobilePlatform =
    this.deviceInfo.manufacturer !== 'VARKO' &&
    (this.deviceInfo.system === 'ios' || this.deviceInfo.system === 'android');
  protected readonly isInstallerAccessAvailable$ = this.knxIpSecure
    .isInstallerAccountActivationAvailable()
    .pipe(catchError(() => of(false)));
  protected readonly isFullScreenModeObservable =
    this.deviceInfo.system === 'electron' ? this.storage.get<boolean>('isFullScreen') : EMPTY;

  constructor(
    protected readonly tablet: TabletService,
    private readonly deviceInfo: DeviceInfo,
    private readonly storage: TavrinoStorageService,
    private readonly knxIpSecure: KnxIpSecureService,
  ) {
    (window as WatchWindow).TavrinoWatch?.isPaired(
      '',
      (answer) => this.hasWatch.set(answer === 'true'),
      console.log,
    );
  }

  /** The root screen follows what is stored. */
  protected setFullScreenMode(fullScreenMode: boolean): void {
    void this.storage.set('isFullScreen', fullScreenMode);
  }
}
