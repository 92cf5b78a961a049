/*
 * Shows a smoke detector's state from two separate properties. `isAlert` chooses the icon, the
 * text and the classes for an alarm, while the property named by `stateParameter` chooses only the
 * colours. The alarm text appears even if the information isn't stable, the calm text only if it
 * is. The reasons in `alerts` are listed without asking `isAlert`.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { DevicePage } from '../tavrino/device-views/device-page';
import { GenericDetailsExtendedComponent } from '../tavrino/device-views/generic/generic-details-extended.component';
import { DetailHeaderComponent } from '../tavrino/frames/detail-header/detail-header.component';
import { SmokeSensorDetection } from './smoke-sensor-detection';

/** The detail page of a smoke detector, which is red during an alarm. */
@Component({
  selector: 'ss-sensor-smoke-details',
  imports: [DetailHeaderComponent, GenericDetailsExtendedComponent, TranslatePipe],
  template: `
    @if (information(); as information) {
      @let hasAlertColors = information[stateParameter()];
      @let calmText = information.isStable ? textValue1() : undefined;
      <tn-detail-header [partOf]="this" />
      <tn-generic-details-extended
        [partOf]="this"
        [class.sensorIsActive]="isAlert()"
        [icon]="isAlert() ? 'icon2' : 'icon'"
        [additionalClass]="isAlert() ? 'buttonAlert' : ''"
        [borderColor]="hasAlertColors ? borderColorAlert() : borderColor()"
        [textValue]="isAlert() ? textValue2() : calmText"
        [colorTextValue]="hasAlertColors ? colorAlert() : color()"
      >
        <div class="extraMessages" role="alert">
          @for (alert of alerts(); track alert) {
            <p>{{ alert | translate }}</p>
          }
        </div>
      </tn-generic-details-extended>
    }
  `,
  styles: `
    p {
      margin: 0;
      color: var(--tn-danger);
      font-size: var(--tn-text-l);
    }

    p:first-child {
      font-size: var(--tn-text-xl);
      font-weight: 600;
    }

    .sensorIsActive p {
      color: inherit;
    }
  `,
  host: { '[class.tn-alarm]': 'isAlert()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SensorSmokeDetailComponent extends DevicePage {
  /** Name of the property that decides on the colours of an alarm. */
  readonly stateParameter = input('');
  /**
   * Used together with `borderColorAlert`, if the property named by `stateParameter` is truthy. If
   * `isAlertRaised` is true but that property is false, the page has the alarm's icon and text
   * with the normal colours.
   */
  readonly colorAlert = input<string>();
  readonly borderColor = input<string>();
  readonly borderColorAlert = input<string>();
  /** Texts for the state: without an alarm, and with one. */
  readonly textValue1 = input<string>();
  readonly textValue2 = input<string>();

  /**
   * Translation keys in the order of display; the styles make the first one larger. The template
   * tracks each by its own text, so they should be distinct.
   */
  protected readonly alerts = computed(() =>
    SmokeSensorDetection.detectionTextFromInformation(this.information()),
  );
  protected readonly isAlert = computed(() => !!this.information()?.['isAlertRaised']);
}
