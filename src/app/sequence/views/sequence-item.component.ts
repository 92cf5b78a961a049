/*
 * Draws a sequence as a tile whose tap starts or stops it instead of opening its details. The look
 * follows isRunning, while the tap follows the status itself. The parent supplies the icons as
 * inputs, and sequenceIcon picks which of them applies to the current state.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { DeviceInformation } from '../../services-api/devices/device-information';
import { DeviceTile } from '../../tavrino/device-views/device-tile';
import { GenericItemExtendedComponent } from '../../tavrino/device-views/generic/generic-item-extended.component';
import { isLocked, isRunning, sequenceIcon } from './sequence-state';

/** A sequence in lists: a tap starts or stops it. */
@Component({
  selector: 'sq-sequence-item',
  imports: [GenericItemExtendedComponent],
  template: `
    @if (information(); as information) {
      @let running = isRunning(information);
      <tn-generic-item-extended
        [partOf]="this"
        [icon]="icon(information)"
        [innerGradientColor]="innerGradientColor()"
        [borderColor]="running ? borderColor() : 'transparent'"
        [additionalClass]="running ? 'buttonOn' : 'buttonOff'"
        [textOn]="running"
        [goToDetailsOnClick]="false"
        (select)="selectButton(information)"
      >
        @if (isLocked(information)) {
          <span class="corner-item"><i class="tn-icon-interface-security-lock"></i></span>
        }
      </tn-generic-item-extended>
    }
  `,
  styles: `
    .corner-item {
      position: absolute;
      right: -0.6rem;
      bottom: -0.4rem;
      display: grid;
      padding: 0.6rem;
      border-radius: 50%;
      background: var(--tn-surface-solid);
    }

    .corner-item i {
      color: var(--tn-text-soft);
      font-size: 1.6rem;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SequenceItemComponent extends DeviceTile {
  readonly innerGradientColor = input<string>();
  /** Colour of the border while the sequence is running. */
  readonly borderColor = input<string>();
  /**
   * The names of these five inputs are also the values sequenceIcon returns, so renaming one means
   * changing that function too. An icon that the parent leaves out is an empty string.
   */
  readonly playOffTriggerIcon = input('');
  readonly playOffIcon = input('');
  readonly stopIcon = input('');
  readonly disabledAutoIcon = input('');
  readonly disabledIcon = input('');

  protected readonly isRunning = isRunning;
  protected readonly isLocked = isLocked;

  protected icon(information: DeviceInformation): string {
    // Looks up the input by its name and calls it, since an input is a signal. Read from the
    // template, this makes the tile follow later changes of the icon.
    return this[sequenceIcon(information)]();
  }

  /** Starts or stops the sequence. In a widget, this is possible for invalid ones too, which the box refuses. */
  protected selectButton({ status, isValid }: DeviceInformation): void {
    // Does nothing if taps are switched off, or if the sequence is invalid and the tile is outside
    // a widget.
    if (this.noActionOnClick() || !(isValid || this.isWidget())) return;
    // Only IDLE starts the sequence; any other status, not just a running one, sends stop. The
    // result is dropped on purpose, so the tile changes only when new information arrives.
    void (status === 'IDLE' ? this.device().play() : this.device().stop());
  }
}
