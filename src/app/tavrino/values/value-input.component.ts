import {
  ChangeDetectionStrategy,
  Component,
  computed,
  input,
  linkedSignal,
  model,
  output,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { RoundButtonComponent } from '../controls/round-button/round-button.component';
import { UserConventionsService } from '../format/user-conventions.service';
import { DatetimeComponent } from '../pickers/datetime/datetime.component';
import { TimeComponent } from '../pickers/time/time.component';
import { Entry, FLAGS, GenericDeviceService } from './generic-device.service';

/** A control for entering a value of a device's `valueType`; empty for unknown types. */
@Component({
  selector: 'tn-value-input',
  imports: [DatetimeComponent, RoundButtonComponent, TimeComponent, TranslatePipe],
  templateUrl: './value-input.component.html',
  styles: `
    :host {
      display: flex;
      justify-content: center;
      gap: var(--tn-space-m);
      min-width: 0;
    }

    /* Enlarged, since the icons of the digits have wide margins. */
    :host tn-round-button {
      font-size: 4.4rem;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ValueInputComponent {
  readonly valueType = input<Entry>();
  readonly regex = input<Entry>();
  readonly color = input<string>();
  /** The entered value, valid or not, in the format that the box expects. */
  readonly value = model<Entry>();

  /** Emits each picked value, and each typed one that matches the pattern. */
  readonly accept = output<string>();
  /** Emits when the user presses Enter in a text field. */
  readonly enter = output();

  protected readonly flags = [
    { texts: FLAGS.off, icon: 'tn-icon-generic-device-0', label: 'VALUE.FALSE' },
    { texts: FLAGS.on, icon: 'tn-icon-generic-device-1', label: 'VALUE.TRUE' },
  ];
  protected readonly isTyped = computed(() => this.rules.isTyped(this.valueType()));
  /** The text in the field, with the decimal separator of the user's language. */
  protected readonly text = linkedSignal(() => {
    const value = this.value() ?? '';
    return this.isNumber() ? value.replace('.', this.user.decimalSign()) : value;
  });
  protected readonly isoDate = computed(() => this.value()?.replaceAll('/', '-'));
  /** Whether to mark the field as invalid. An empty number field isn't marked. */
  protected readonly isWrong = computed(
    () => (!!this.value() || this.valueType() === 'STRING') && !this.isValid(),
  );

  private readonly isNumber = computed(() => this.isTyped() && this.valueType() !== 'STRING');

  constructor(
    private readonly rules: GenericDeviceService,
    private readonly user: UserConventionsService,
  ) {}

  protected pick(picked: string): void {
    const value = this.rules.formatValueByType(picked, this.valueType());
    this.value.set(value);
    this.accept.emit(value);
  }

  protected type(text: string): void {
    const value = this.isNumber() ? text.replace(this.user.decimalSign(), '.') : text;
    this.value.set(value);
    this.text.set(text); // keeps the decimal separator as it was typed
    if (this.isValid()) this.accept.emit(value);
  }

  private isValid(value = this.value()): boolean {
    return this.rules.isValidInput(value, this.regex(), this.valueType());
  }

  /** The first of these texts that matches the pattern. */
  protected accepted(texts: string[]): string {
    return texts.find((text) => this.isValid(text)) ?? texts[0];
  }
}
