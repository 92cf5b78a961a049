import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, OnInit, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { appConfiguration } from '../../../app-configuration';
import { FirebaseAnalyticsService } from '../../../firebase-analytics.service';
import { Device } from '../../../services-api/devices/device';
import { DeviceService } from '../../../services-api/devices/device.service';
import { DeviceInformation } from '../../../services-api/devices/device-information';
import { Widget } from '../../../services-api/users/favorite';
import { callCommand } from '../device-command';
import { GenericWidgetSkeletonComponent } from '../../frames/generic-widget-skeleton/generic-widget-skeleton.component';
import { RoundButtonComponent } from '../../controls/round-button/round-button.component';
import { SentNotice } from '../sent-notice';

/** The dashboard widget of a device that takes one command. */
@Component({
  selector: 'tn-pulse-device-widget-skeleton',
  imports: [AsyncPipe, GenericWidgetSkeletonComponent, RoundButtonComponent, TranslatePipe],
  template: `
    @if (device?.information | async; as information) {
      @let isOn = getStatus(information);
      <tn-generic-widget-skeleton [widget]="widget()">
        <div class="pulse">
          <tn-round-button
            [deviceId]="device!.id"
            [icon]="isOn ? 'iconOn' : 'iconOff'"
            [label]="information.itemName"
            [activated]="isOn"
            [color]="isOn ? '#3f3f3f' : 'var(--tn-off)'"
            [borderColor]="isOn ? borderColorOn() : borderColorOff()"
            (action)="setState(information)"
          />
          <p role="status">
            @if (notice.shown()) {
              {{ textPulseCommandOn() ?? '' | translate }}
            }
          </p>
        </div>
      </tn-generic-widget-skeleton>
    }
  `,
  styles: `
    .pulse {
      position: relative;
    }

    /* As large as the buttons of other widgets, and ringed like them. */
    tn-round-button {
      width: 8rem;
      height: 8rem;
      box-shadow: inset 0 0 0 0.2rem var(--ring);
    }

    /* Comes and goes without moving the button. */
    p {
      position: absolute;
      top: 100%;
      left: 50%;
      margin: 0;
      font-size: var(--tn-text-s);
      line-height: 2rem;
      translate: -50%;
      white-space: nowrap;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PulseDeviceWidgetSkeletonComponent implements OnInit {
  readonly widget = input.required<Widget>();

  /** The name of a `Device` operation. */
  readonly commandFunction = input<string>();
  /** The field that tells whether the device looks on. */
  readonly deviceState = input('');
  readonly textPulseCommandOn = input<string>();
  readonly borderColorOn = input<string>();
  readonly borderColorOff = input<string>();

  protected device: Device | null = null;
  protected readonly notice = new SentNotice(appConfiguration.pulseCommandOnTextTimeout);

  constructor(
    private readonly devices: DeviceService,
    private readonly analytics: FirebaseAnalyticsService,
  ) {}

  ngOnInit(): void {
    this.device = this.devices.get(this.widget().deviceId);
  }

  protected getStatus(information: DeviceInformation): boolean {
    return !!information[this.deviceState()];
  }

  protected setState(information: DeviceInformation): void {
    const operation = this.commandFunction();
    this.notice.show(callCommand(this.device!, operation));
    this.analytics.logDevice(operation ?? '', information, 'widget view');
  }
}
