/*
 * Words an action from its label, adding the value and unit if there is one. With a device,
 * nothing is shown until its information has arrived, because that determines how favourites and
 * fan speeds are written. Without a device, the value is itself translated as a key.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { Device } from '../../../services-api/devices/device';
import { FormatUnitPipe, FormatValuePipe } from '../../../tavrino/format/format-pipes';
import { shownSpeed } from '../../../ventilation/fan-speed';
import { ActionLabel } from './action-label';

/** The text for an action, with its value and unit. */
@Component({
  selector: 'sq-sequence-device-actions-line-label',
  imports: [AsyncPipe, FormatUnitPipe, FormatValuePipe, TranslatePipe],
  template: `
    @let information = device()?.information | async;
    @let action = actionLabel();
    @if (action?.label && (information || !device())) {
      {{ 'SEQUENCES.OPERATIONS.ACTION.' + action!.label | translate }}
      @if (value(); as value) {
        @if (!information) {
          {{ value | translate }}
        } @else if (action!.label === 'SELECT_FAVORITE') {
          <small>{{ action!.value | formatValue: null : information.favoriteList }}</small>
        } @else {
          <span
            >{{ shownSpeed(value, action!.format, information) | formatValue: action!.format }}
            @if (information.ventilationMode !== 'STEP') {
              {{ value | formatUnit: action!.format }}
            }
          </span>
        }
      }
    }
  `,
  styles: 'span { display: inline-block; overflow-wrap: anywhere }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SequenceDeviceActionsLineLabelComponent {
  /**
   * A template reaches just the members of its class, so the imported function needs a field.
   */
  protected readonly shownSpeed = shownSpeed;

  /** Undefined for group commands and features. */
  readonly device = input<Device | null>();
  /**
   * While it is undefined, or has no `label`, the text stays empty.
   */
  readonly actionLabel = input<ActionLabel>();

  /** The formatted value. Empty without one, and for colours, whose numbers would be meaningless. */
  protected readonly value = computed(() => {
    const value = this.actionLabel()?.value ?? '';
    return Array.isArray(value) || (value === 0 && !this.device()) ? '' : String(value);
  });
}
