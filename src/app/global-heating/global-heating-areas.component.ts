import { ChangeDetectionStrategy, Component, computed } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { PercentageCircleComponent } from '../tavrino/controls/percentage-circle/percentage-circle.component';
import { DeviceView } from '../tavrino/device-views/device-view';
import { FormatUnitPipe, FormatValuePipe } from '../tavrino/format/format-pipes';

/** Each mode has its own quarter of the ring. Angles are clockwise from three o'clock. */
const ZONE_ICONS: Partial<Record<string, { startAngle: number; imageSrc: string }>> = {
  ECONOMY: { startAngle: 0, imageSrc: 'tn-icon-global-heating-mode-eco' },
  COMFORT: { startAngle: 90, imageSrc: 'tn-icon-global-heating-mode-comfort' },
  STANDBY: { startAngle: 180, imageSrc: 'tn-icon-global-heating-mode-night' },
  PROTECTION: { startAngle: 270, imageSrc: 'tn-icon-global-heating-mode-protection' },
};

/** The active zones of a heating control, each with its mode and temperature. */
@Component({
  selector: 'ghc-global-heating-areas',
  imports: [FormatUnitPipe, FormatValuePipe, PercentageCircleComponent, TranslatePipe],
  template: `
    @for (zone of zones(); track $index) {
      <div class="tn-row" role="listitem">
        <span class="ring">
          <tn-percentage-circle
            radius="27"
            backgroundStroke="var(--tn-off)"
            backgroundStrokeWidth="5"
            outerStrokeWidth="5"
            [percent]="zone.icon ? 25 : 0"
            [startAngle]="zone.icon?.startAngle"
            [outerStrokeColor]="color()"
          />
          @if (zone.icon) {
            <i class="icon-size-2-5" [class]="zone.icon.imageSrc"></i>
          }
        </span>
        <span class="tn-row-text">
          <span [style.color]="color() || 'var(--tn-accent)'">{{ zone.name | translate }}</span>
          <b
            >{{ zone.celsius | formatValue: 'TEMPERATURE'
            }}{{ zone.celsius | formatUnit: 'TEMPERATURE' }}</b
          >
        </span>
        @if (zone.icon) {
          <span class="tn-row-value">{{ zone.mode | translate }}</span>
        }
      </div>
    }
  `,
  styles: `
    :host {
      display: block;
    }

    .tn-row {
      gap: var(--tn-space-m);
      padding-inline: var(--zone-inset, var(--tn-space));
    }

    .ring {
      display: grid;
      flex: none;
      place-items: center;

      > * {
        grid-area: 1 / 1;
      }
    }

    .tn-row-text > * {
      display: block;
      overflow: hidden;
      text-overflow: ellipsis;
      white-space: nowrap;
    }
  `,
  host: { role: 'list' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class GlobalHeatingAreasComponent extends DeviceView {
  protected readonly zones = computed(() =>
    (this.information()?.globalHeatingZones ?? [])
      .filter(({ isActive, mode, name }) => isActive && mode && name)
      .map(({ name, mode, temperature }) => ({
        name: String(name),
        mode: String(mode),
        celsius: temperature,
        icon: ZONE_ICONS[String(mode)],
      })),
  );
}
