import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { DeviceInformation } from '../../../services-api/devices/device-information';
import { GenericItemExtendedComponent } from '../generic/generic-item-extended.component';
import { PercentageCircleComponent } from '../../controls/percentage-circle/percentage-circle.component';
import { DeviceTile } from '../device-tile';

/** The tile of a device with a level, shown as an arc around the button. */
@Component({
  selector: 'tn-dimmer-skeleton-item',
  imports: [GenericItemExtendedComponent, PercentageCircleComponent, TranslatePipe],
  templateUrl: './dimmer-item-skeleton.component.html',
  styles: `
    .corner-item {
      position: absolute;
      inset: -0.2rem;
      pointer-events: none;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DimmerItemSkeletonComponent extends DeviceTile {
  /** Names of methods of `Device`, and their arguments. */
  readonly functionOn = input<string>();
  readonly functionOff = input<string>();
  readonly offOnOptions = input<object>({});
  /** Names of the fields with state and level. Views that compute these set `textOn` and `value` instead. */
  readonly stateParameter = input<string>();
  readonly percentageParameter = input<string>();
  readonly textOn = input(false);

  readonly icon = input<string>();
  readonly iconOn = input('iconOn');
  readonly iconOff = input('iconOff');
  /** Whether the device is shown as on while its state is unknown. */
  readonly isActive = input(true);
  readonly iconNullOn = input('tn-icon-interface-help');
  readonly iconNullOff = input('tn-icon-interface-help icon-disable');

  readonly backgroundStrokeOn = input('var(--tn-off)');
  readonly backgroundStrokeOff = input('var(--tn-off)');
  /** Colours of ring and arc, set by views that don't use the theme's. */
  readonly innerStroke = input<string>();
  readonly outerStroke = input<string>();
  readonly angleOffset = input(90);
  readonly radius = input(40);
  readonly additionalClass = input('');

  readonly longPress = output<DeviceInformation>();

  protected readonly round = Math.round;

  protected getState(information: DeviceInformation): boolean {
    const field = this.stateParameter();
    return field ? !!information[field] : this.textOn();
  }

  protected getPercentage(information: DeviceInformation): number {
    return Number(this.value() ?? information[this.percentageParameter() ?? '']) || 0;
  }

  protected getBackgroundStroke(isOn: boolean): string {
    return this.innerStroke() ?? (isOn ? this.backgroundStrokeOn() : this.backgroundStrokeOff());
  }

  protected getOuterStroke(isOn: boolean): string | undefined {
    return (
      this.outerStroke() ?? (isOn ? this.borderColorOn() : (this.borderColorOff() ?? 'transparent'))
    );
  }

  protected getIcon(isOn: boolean): string {
    return this.icon() ?? (isOn ? this.iconOn() : this.iconOff());
  }

  /** Called for taps that don't open the details: they switch the device. */
  protected handleItemTap(): void {
    const information = this.information()!;
    const [on, off] = [this.functionOn(), this.functionOff()];
    if (this.noActionOnClick() || !on || !off || !this.stateParameter()) return;
    void this.send(this.getState(information) ? off : on, undefined, this.offOnOptions());
  }

  protected handleItemLongPress(information: DeviceInformation): void {
    if (!this.noActionOnClick()) this.longPress.emit(information);
  }
}
