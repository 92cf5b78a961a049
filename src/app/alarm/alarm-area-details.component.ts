/*
 * Shows one alarm area on a page of its own and arms or disarms it when its button is selected.
 * The template asks for the armed state, the alert and the text, which are derived anew from
 * information(), so no copy of the area's state is kept here. A selection sends the state that the
 * user has seen and the pass code to armOrDisarm. The outcome of an arming goes to the notice,
 * whose text also needs the area to count as armed.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { DevicePage } from '../tavrino/device-views/device-page';
import { GenericDetailsExtendedComponent } from '../tavrino/device-views/generic/generic-details-extended.component';
import { SentNotice } from '../tavrino/device-views/sent-notice';
import { DetailHeaderComponent } from '../tavrino/frames/detail-header/detail-header.component';
import { armOrDisarm, injectPassCode, injectSeenState, isArmed } from './arming';

const ARMING_TIME = 5000;

@Component({
  selector: 'al-alarm-area-details',
  imports: [DetailHeaderComponent, GenericDetailsExtendedComponent, TranslatePipe],
  template: `
    <tn-detail-header [partOf]="this" />
    <tn-generic-details-extended
      [partOf]="this"
      [isOn]="isArmed()"
      [additionalClass]="hasIntrusion() ? 'buttonAlert' : ''"
      [textValue]="text()"
      (select)="setState()"
    >
      <p class="extraMessages" role="status">
        @if (isArmed() && arming.shown()) {
          {{ 'ARMING' | translate }}
        }
      </p>
    </tn-generic-details-extended>
  `,
  styles: `
    p {
      height: 1.5em;
      margin: 0;
      font-size: var(--tn-text-name);
    }

    :host(.tn-alarm) ::ng-deep .message {
      font-size: var(--tn-text-xl);
      font-weight: 700;
    }
  `,
  host: { '[class.tn-alarm]': 'hasIntrusion()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AlarmAreaDetailsComponent extends DevicePage {
  protected readonly arming = new SentNotice(ARMING_TIME);
  private readonly passCode = injectPassCode(this);
  private readonly wasArmed = injectSeenState(this);

  protected isArmed(): boolean {
    return isArmed(this.information());
  }

  protected hasIntrusion(): boolean {
    return !!this.information()?.['isIntrusionDetected'];
  }

  /** None while the state is unknown, which the page tells at its top. */
  protected text(): string | undefined {
    // Comes first so that an alert shows even while the state is unknown: with isArmed null and an
    // intrusion, the text is INTRUSION_DETECTED and not blank.
    if (this.hasIntrusion()) return 'INTRUSION_DETECTED';
    if (!this.information()?.isStable) return undefined;
    return this.isArmed() ? 'ARMED' : 'UNARMED';
  }

  protected setState(): void {
    // Read once, before the command can change the state, so that the command and the notice
    // follow the same value. Disarming shows no notice.
    const wasArmed = this.wasArmed();
    const outcome = armOrDisarm(this.device(), wasArmed, this.passCode());
    if (!wasArmed) this.arming.show(outcome);
  }
}
