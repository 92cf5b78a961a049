import { ChangeDetectionStrategy, Component, computed } from '@angular/core';
import { DeviceView } from '../tavrino/device-views/device-view';
import { IntrusionSensorDetection, getActiveZones } from './intrusion-central-detection';

/** Gap between two arcs, in degrees. */
const GAP = 8;

/** A ring around a central's button with an arc for each zone, clockwise from the top. Armed zones are coloured. */
@Component({
  selector: 'ic-zone-ring',
  template: `
    <svg viewBox="0 0 80 80" aria-hidden="true">
      @for (arc of arcs(); track $index) {
        <circle
          cx="40"
          cy="40"
          r="37.5"
          pathLength="360"
          [attr.stroke-dasharray]="arc.length + ' 360'"
          [attr.transform]="'rotate(' + arc.start + ' 40 40)'"
          [style.stroke]="arc.color"
        />
      }
    </svg>
  `,
  styles: `
    :host {
      position: absolute;
      inset: -0.2rem;
      pointer-events: none;
    }

    svg {
      display: block;
      fill: none;
      stroke-width: 5;
    }
  `,
  host: { class: 'tn-ring' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ZoneRingComponent extends DeviceView {
  protected readonly arcs = computed(() => {
    const zones = getActiveZones(this.information());
    const share = 360 / zones.length;
    const gap = zones.length > 1 ? Math.min(GAP, share / 4) : 0;
    return zones.map(({ isArmed }, index) => ({
      start: share * index - 90 + gap / 2,
      length: share - gap,
      color: this.colorOf(isArmed),
    }));
  });

  private colorOf(isZoneArmed: boolean | null | undefined): string | undefined {
    const information = this.information();
    if (IntrusionSensorDetection.deviceHasAlert(information)) return 'var(--tn-text)'; // white, since the button is red
    if (isZoneArmed) return this.color();
    if (isZoneArmed === null) return 'none'; // leaves the dashed ring of an unknown state
    return information?.isArmedAggregate === 'FULLY_DISARMED' ? 'none' : this.borderColorOff();
  }
}
