import { ChangeDetectionStrategy, Component, booleanAttribute, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { Device } from '../../services-api/devices/device';
import { OPERATING_MODE } from '../../services-api/devices/enums';
import { PercentageCircleComponent } from '../../tavrino/controls/percentage-circle/percentage-circle.component';
import { DeviceView } from '../../tavrino/device-views/device-view';
import { isTado } from './thermostat-modes';

/** Each mode has its own quarter of the ring. Angles are clockwise from three o'clock. */
const START_ANGLES: Partial<Record<string, number>> = {
  COMFORT: -90,
  ECONOMY: 90,
  PROTECTION: 180,
};

/** The round button of an operating mode. Without a device it only emits taps. */
@Component({
  selector: 'th-mode',
  imports: [PercentageCircleComponent, TranslatePipe],
  templateUrl: './thermostat-mode.component.html',
  styleUrl: './thermostat-mode.component.scss',
  host: { '(tap)': 'setActive()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ThermostatModeComponent extends DeviceView {
  readonly operatingMode = input<string | null>();
  readonly isActive = input(false);
  readonly setActiveOnTap = input(true);
  /** Whether an active mode is the thermostat's state, as opposed to a choice in an editor. */
  readonly showsState = input(true);
  /** If false, it is an icon without a function, which can be used in another button. */
  readonly clickable = input(true);
  /** Name for screen readers, if the button has another function than choosing the mode. */
  readonly label = input<string>();
  /** Whether the mode's name is shown below. */
  readonly captioned = input(false, { transform: booleanAttribute });

  readonly radius = input(30, { transform: (radius: number | string) => Number(radius) });
  readonly outerStrokeColor = input<string>();
  readonly backgroundColorActive = input('var(--tn-surface-raised)');
  readonly backgroundColorInactive = input('var(--tn-line)');
  readonly backgroundStrokeActive = input('var(--tn-line)');
  readonly backgroundStrokeInactive = input('var(--tn-line)');
  readonly imageActive = input('');
  readonly imageInactive = input('');
  /** If true, the content with `temperature-value` is shown instead of the icon. */
  readonly displayContent = input(false);

  readonly onTap = output<void>();

  override device(): Device {
    return (this.ownDevice() ?? this.partOf()?.device())!;
  }

  /** Whether it shows the mode of a thermostat that is offline, or whose state isn't known for another reason. */
  protected isUnsure(): boolean {
    if (!this.isActive()) return false;
    return !this.operatingMode() || (this.showsState() && this.information()?.isStable === false);
  }

  protected getPercentage(): number {
    if (!this.isActive() || !this.operatingMode()) return 0;
    return isTado(this.information()) ? 100 : 25;
  }

  protected getStartAngle(): number {
    return isTado(this.information()) ? 0 : (START_ANGLES[this.operatingMode() ?? ''] ?? 0);
  }

  protected setActive(): void {
    const [information, operatingMode] = [this.information(), this.operatingMode()];
    const switches = information && operatingMode && this.setActiveOnTap() && this.clickable();
    if (switches && information.operatingMode !== operatingMode) {
      this.analytics.logDevice('setActive', information, undefined, { operatingMode });
      void this.device().switchToOperatingMode(operatingMode as OPERATING_MODE);
    }
    this.onTap.emit();
  }
}
