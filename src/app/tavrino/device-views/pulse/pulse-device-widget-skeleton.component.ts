import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { appConfiguration } from '../../../app-configuration';
import { DeviceWidget } from '../device-widget';
import { ButtonWidgetComponent } from '../generic/button-widget.component';
import { SentNotice } from '../sent-notice';

/** The dashboard widget of a device that takes one command. */
@Component({
  selector: 'tn-pulse-device-widget-skeleton',
  imports: [ButtonWidgetComponent, TranslatePipe],
  template: `
    <tn-button-widget
      [partOf]="this"
      [widget]="widget()"
      [isOn]="!!information()?.[deviceState()]"
      [text]="notice.shown() ? (textPulseCommandOn() ?? '' | translate) : ''"
      (action)="setState()"
    />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PulseDeviceWidgetSkeletonComponent extends DeviceWidget {
  /** Name of a method of `Device`. */
  readonly commandFunction = input<string>();
  /** Name of the field that decides whether the device is shown as on. */
  readonly deviceState = input('');
  readonly textPulseCommandOn = input<string>();

  protected readonly notice = new SentNotice(appConfiguration.pulseCommandOnTextTimeout);

  protected setState(): void {
    this.notice.show(this.send(this.commandFunction(), 'widget view'));
  }
}
