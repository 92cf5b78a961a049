import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { appConfiguration } from '../../../app-configuration';
import { GenericWidgetSkeletonComponent } from '../../frames/generic-widget-skeleton/generic-widget-skeleton.component';
import { RoundButtonComponent } from '../../controls/round-button/round-button.component';
import { SentNotice } from '../sent-notice';
import { DeviceWidget } from '../device-widget';

/** The dashboard widget of a device that takes one command. */
@Component({
  selector: 'tn-pulse-device-widget-skeleton',
  imports: [GenericWidgetSkeletonComponent, RoundButtonComponent, TranslatePipe],
  template: `
    @if (information(); as information) {
      @let isOn = !!information[deviceState()];
      <tn-generic-widget-skeleton [widget]="widget()">
        <div class="pulse">
          <tn-round-button
            [deviceId]="device().id"
            [icon]="isOn ? 'iconOn' : 'iconOff'"
            [label]="information.itemName"
            [activated]="isOn"
            [unknown]="!information.isStable"
            [borderColor]="isOn ? borderColorOn() : borderColorOff()"
            (action)="setState()"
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

    /* As large as the buttons of other widgets. */
    tn-round-button {
      width: 8rem;
      height: 8rem;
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
export class PulseDeviceWidgetSkeletonComponent extends DeviceWidget {
  /** The name of a `Device` operation. */
  readonly commandFunction = input<string>();
  /** The field that tells whether the device looks on. */
  readonly deviceState = input('');
  readonly textPulseCommandOn = input<string>();

  protected readonly notice = new SentNotice(appConfiguration.pulseCommandOnTextTimeout);

  protected setState(): void {
    this.notice.show(this.send(this.commandFunction(), 'widget view'));
  }
}
