/*
 * Shows a pulse device with its icon, an optional label and a line of text, and launches the pulse
 * on a tap. Until `information()` has a value, only the header and the loading view are there. The
 * `select` event of the details and a tap on the text line both end in `launchPulse`, which passes
 * the result of `switchOn` to `launched`. While that notice is shown, the line says that the
 * command was launched; otherwise it asks for a press.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { appConfiguration } from '../app-configuration';
import { DevicePage } from '../tavrino/device-views/device-page';
import { GenericDetailsExtendedComponent } from '../tavrino/device-views/generic/generic-details-extended.component';
import { SentNotice } from '../tavrino/device-views/sent-notice';
import { MultilineDirective } from '../tavrino/format/multiline.directive';
import { DetailHeaderComponent } from '../tavrino/frames/detail-header/detail-header.component';
import { LoadingComponent } from '../tavrino/frames/loading/loading.component';

/** The page of a pulse device. */
@Component({
  selector: 'ps-pulse-detail',
  imports: [
    DetailHeaderComponent,
    GenericDetailsExtendedComponent,
    LoadingComponent,
    MultilineDirective,
    TranslatePipe,
  ],
  template: `
    <tn-detail-header [partOf]="this" />
    @if (information(); as information) {
      <tn-generic-details-extended
        [partOf]="this"
        [isOn]="!!information.isOn"
        icon=""
        (select)="launchPulse()"
      >
        <i
          class="tn-icon-interface-generic-device icon-size-7"
          [class.icon-disable]="!information.isOn"
        ></i>
        @if (information.customLabelPulse; as label) {
          <strong tnMultiline="2">{{ label | translate }}</strong>
        }
        <p class="extraMessages" role="status" (tap)="launchPulse()">
          {{
            (launched.shown() ? 'PULSE_DEVICE_CMD_LAUNCHED' : 'PULSE_DEVICE_PRESS_TO_EXECUTE')
              | translate
          }}
        </p>
      </tn-generic-details-extended>
    } @else {
      <tn-loading />
    }
  `,
  styles: `
    strong {
      max-width: 80%;
      font-size: var(--tn-text-name);
    }

    p {
      margin: 0;
      font-size: var(--tn-text-l);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PulseDetailComponent extends DevicePage {
  /**
   * Belongs to this page alone, but uses the same timeout setting as the notice of the dashboard
   * widget.
   */
  protected readonly launched = new SentNotice(appConfiguration.pulseCommandOnTextTimeout);

  /**
   * Calls `switchOn` whatever `isOn` says: a pulse is launched again, not toggled.
   */
  protected launchPulse(): void {
    this.launched.show(this.device().switchOn({ anticipate: false }));
  }
}
