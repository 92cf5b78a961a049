import { ChangeDetectionStrategy, Component, computed } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { ModeEntry } from '../../../../theme/theme';
import { DeviceActionSelectorModeButtonComponent } from './mode-button.component';
import { DeviceActionHeadComponent } from './device-action-head.component';
import { ValuePicker } from './value-picker';

/** An option with one of a few modes. */
@Component({
  selector: 'das-device-action-selector-modes',
  imports: [DeviceActionHeadComponent, DeviceActionSelectorModeButtonComponent, TranslatePipe],
  template: `
    <das-device-action-head
      [label]="label()"
      [name]="name()"
      [value]="value()"
      [model]="model()?.property"
      (modelChange)="pick(modes().at(0)?.value)"
    />
    @if (isChosen()) {
      <div class="control modes">
        @for (mode of modes(); track mode.value) {
          @let text = labelOf(mode) | translate;
          @let isActive = mode.value === current();
          <div class="mode" [class.active]="isActive">
            <das-device-action-selector-mode-button
              [device]="device()"
              [label]="text"
              [iconActive]="mode.iconOn"
              [iconInactive]="mode.iconOff"
              [color]="mode.color"
              [modeType]="mode.type"
              [operatingMode]="mode.value"
              [isActive]="isActive"
              (tap)="pick(mode.value)"
            />
            @if (information()) {
              <span aria-hidden="true">{{ text }}</span>
            }
          </div>
        }
      </div>
    }
  `,
  styleUrl: './picker.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DeviceActionSelectorModesComponent extends ValuePicker {
  /** Without façades that the house doesn't have, unless one has been stored. */
  protected readonly modes = computed(() => {
    const fronts = this.information()?.shadingFronts;
    return (this.parameters()?.modes ?? []).filter(
      ({ index = -1, value }) => !fronts || index < fronts.length || value === this.current(),
    );
  });

  protected labelOf({ index = -1, label }: ModeEntry): string {
    return this.information()?.shadingFronts?.[index]?.name || label;
  }
}
