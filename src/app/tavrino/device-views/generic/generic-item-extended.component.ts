import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { DashboardService } from '../../services/dashboard.service';
import { Device } from '../../../services-api/devices/device';
import { DeviceInformation } from '../../../services-api/devices/device-information';
import { Group } from '../../../services-api/groups/group';
import { FormatUnitPipe, FormatValuePipe } from '../../format/format-pipes';
import { VALUE_TYPE } from '../../format/value-type';
import { MultilineDirective } from '../../format/multiline.directive';
import { ProductItemIconLoaderComponent } from '../../icons/product-item-icon-loader.component';

/** What the tile shows at the moment, and what its gestures are about. */
export interface ViewRecord {
  information: DeviceInformation;
  informationValue: unknown;
}

/** The round button that stands for a device wherever devices are listed. */
@Component({
  selector: 'tn-generic-item-extended',
  imports: [
    AsyncPipe,
    FormatUnitPipe,
    FormatValuePipe,
    MultilineDirective,
    ProductItemIconLoaderComponent,
  ],
  templateUrl: './generic-item-extended.component.html',
  styleUrl: './generic-item-extended.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class GenericItemExtendedComponent {
  readonly device = input.required<Device>();
  readonly group = input<Group | null>();

  readonly noActionOnClick = input(false);
  readonly displayNames = input(true);
  readonly displayGroupName = input(false);
  readonly isWidget = input(false);
  readonly goToDetailsOnClick = input(true);
  readonly goToDetailsOnLongPress = input(true);

  /** The field that holds the value; without one, `value` is shown. */
  readonly valueParameter = input<string>();
  readonly value = input<unknown>();
  readonly withUnitValue = input(false);
  readonly format = input<VALUE_TYPE>();

  readonly icon = input('icon');
  readonly iconNullOn = input('tn-icon-interface-help');
  readonly iconNullOff = input('tn-icon-interface-help icon-disable');
  /** Whether the device counts as on while its state isn't known. */
  readonly isActive = input(true);
  /** Whether its name is shown as that of a device that is on, while its state is known. */
  readonly textOn = input(true);

  readonly innerGradientColor = input<string>();
  readonly borderColor = input<string | undefined>('rgba(255, 255, 255, 0.4)');
  readonly additionalClass = input('');
  readonly halfBorder = input(false);

  /** Gestures that the tile leaves to the view around it. */
  readonly select = output<void>();
  readonly longPress = output<ViewRecord>();

  constructor(private readonly dashboard: DashboardService) {}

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

  protected getValue(information: DeviceInformation): unknown {
    const field = this.valueParameter();
    return field ? information[field] : this.value();
  }

  /** For screen readers. Devices that aren't on or off have neither class. */
  protected isPressed(): boolean | null {
    const state = /\bbutton(On|Off)\b/.exec(this.additionalClass())?.[1];
    return state ? state === 'On' : null;
  }

  protected getIcon(isStable: boolean | undefined): string {
    if (isStable) return this.icon();
    return this.isActive() ? this.iconNullOn() : this.iconNullOff();
  }

  protected shownValue(text: string): string {
    const value = withoutSpaces(text);
    return value.replaceAll(',', '').length < 7 ? value : '...';
  }

  /** In rem: the longer, the smaller. */
  protected getValueFontSize(text: string): number {
    const sizes = [2.5, 2.5, 2.5, 2.5, 2, 1.8, 1.5, 1.3];
    return sizes[withoutSpaces(text).length] ?? 2.5;
  }

  private goToDetails(): void {
    this.dashboard.goToDetailView({ id: this.device().id, groupId: this.group()?.id });
  }
}

const withoutSpaces = (text: string) => text.replace(/\s/g, '');
