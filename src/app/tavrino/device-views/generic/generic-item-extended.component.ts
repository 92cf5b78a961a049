import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { DeviceInformation } from '../../../services-api/devices/device-information';
import { FormatUnitPipe, FormatValuePipe } from '../../format/format-pipes';
import { VALUE_TYPE } from '../../format/value-type';
import { MultilineDirective } from '../../format/multiline.directive';
import { ProductItemIconLoaderComponent } from '../../icons/product-item-icon-loader.component';
import { DeviceTile } from '../device-tile';

/** The tile's current state, passed on with its gestures. */
export interface ViewRecord {
  information: DeviceInformation;
  informationValue: unknown;
}

/** The round button with a caption that shows a device in lists. */
@Component({
  selector: 'tn-generic-item-extended',
  imports: [
    AsyncPipe,
    FormatUnitPipe,
    FormatValuePipe,
    MultilineDirective,
    ProductItemIconLoaderComponent,
    TranslatePipe,
  ],
  templateUrl: './generic-item-extended.component.html',
  styleUrl: './generic-item-extended.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class GenericItemExtendedComponent extends DeviceTile {
  /** For devices that are on or off: sets icon, colours and the name's style. The inputs below override it. */
  readonly isOn = input<boolean>();
  /** Whether only some of what it stands for is on, or it isn't known whether it is. */
  readonly isPartlyOn = input(false);

  readonly withUnitValue = input(false);
  readonly format = input<VALUE_TYPE>();

  /** The state in words, for screen readers; by default the device's own label for it. */
  readonly state = input<string>();

  /** Whether `icon` and `state` are known even if the rest of the device's state isn't. */
  readonly isKnown = input(false);

  /** The state whose icon the theme has for this type of device, or an icon class; empty for no icon. */
  readonly icon = input<string>();
  readonly iconNullOn = input('tn-icon-interface-help');
  readonly iconNullOff = input('tn-icon-interface-help icon-disable');
  /** Whether the device is shown as on while its state is unknown. */
  readonly isActive = input<boolean>();
  /** Whether the name is styled as that of a device that is on, if the state is known. */
  readonly textOn = input<boolean>();

  readonly innerGradientColor = input<string>();
  readonly borderColor = input<string>();
  readonly additionalClass = input('');
  readonly halfBorder = input(false);

  /** Gestures that the parent component handles. */
  readonly select = output<void>();
  readonly longPress = output<ViewRecord>();

  handleItemTap(event: Event): void {
    event.preventDefault();
    const opensDetails = !this.noActionOnClick() && !this.isWidget() && this.goToDetailsOnClick();
    if (opensDetails) this.goToDetails();
    else this.select.emit();
  }

  handleItemLongPress(event: Event, record: ViewRecord): void {
    event.preventDefault();
    const opensDetails =
      !this.noActionOnClick() && (this.isWidget() || this.goToDetailsOnLongPress());
    if (opensDetails) this.goToDetails();
    else this.longPress.emit(record);
  }

  protected classes(): string {
    return `${this.byState('buttonOn', 'buttonOff', '')} ${this.additionalClass()}`;
  }

  protected fill(): string | undefined {
    const off = this.innerGradientColorOff() ?? 'var(--tn-off)';
    return this.innerGradientColor() ?? this.byState(this.innerGradientColorOn(), off, undefined);
  }

  protected border(): string | undefined {
    const neutral = 'rgba(255, 255, 255, 0.4)';
    return this.borderColor() ?? this.byState(this.borderColorOn(), this.borderColorOff(), neutral);
  }

  protected getIcon({ isStable }: DeviceInformation): string {
    if (isStable || this.isKnown()) return this.icon() ?? this.byState('iconOn', 'iconOff', 'icon');
    return (this.isActive() ?? this.isOn() ?? true) ? this.iconNullOn() : this.iconNullOff();
  }

  protected isNameOn({ isStable }: DeviceInformation): boolean {
    return (isStable ? this.textOn() : this.isActive()) ?? this.isOn() ?? true;
  }

  /** `aria-pressed`; null for devices that are neither on nor off. */
  protected isPressed(): boolean | 'mixed' | null {
    const state = /\bbutton(On|Off)\b/.exec(this.classes())?.[1];
    if (!state) return null;
    return this.isPartlyOn() ? 'mixed' : this.pressedState(state === 'On');
  }

  protected stateInWords({ customLabelOn, customLabelOff }: DeviceInformation) {
    return this.state() ?? this.byState(customLabelOn, customLabelOff, '');
  }

  protected shownValue(text: string): string {
    const value = withoutSpaces(text);
    return value.replaceAll(',', '').length < 7 ? value : '...';
  }

  /** Font size in rem, smaller for longer texts. */
  protected getValueFontSize(text: string): number {
    const sizes = [2.5, 2.5, 2.5, 2.5, 2, 1.8, 1.5, 1.3];
    return sizes[withoutSpaces(text).length] ?? 2.5;
  }

  private byState<T>(on: T, off: T, neither: T): T {
    if (this.isOn() === undefined) return neither;
    return this.isOn() ? on : off;
  }
}

const withoutSpaces = (text: string) => text.replace(/\s/g, '');
