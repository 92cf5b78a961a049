import { Directive, computed, input, output } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { of, switchMap } from 'rxjs';
import { OptionEntry } from '../../../../theme/theme';
import { Device } from '../../services-api/devices/device';
import { ActionProperties } from '../action-properties';

/**
 * Base class of pickers. A picker shows one of several exclusive options and, while it is chosen, a control for its
 * value. It stores nothing and sends no commands: the page saves what it emits and passes it back.
 */
@Directive()
export abstract class ValuePicker {
  readonly device = input<Device | null>();
  readonly feature = input<string | null>();
  readonly parameters = input<OptionEntry['parameters']>();
  /** Name of the group of radio buttons. */
  readonly name = input<string>();
  /** Already translated. */
  readonly label = input('');
  /** Identifies this option among the others. */
  readonly value = input('');
  readonly model = input<ActionProperties | null>();
  readonly modelChange = output<ActionProperties>();

  protected readonly isChosen = computed(() => this.model()?.property === this.value());
  /** The current value, if this option is chosen. */
  protected readonly current = computed(() => (this.isChosen() ? this.model()?.value : undefined));
  protected readonly information = toSignal(
    toObservable(this.device).pipe(switchMap((device) => device?.information ?? of(null))),
  );

  protected pick(value?: string): void {
    this.modelChange.emit({ property: this.value(), ...(value !== undefined && { value }) });
  }

  /** For controls that emit the same value several times. */
  protected pickIfNew(value: string): void {
    if (value !== this.current()) this.pick(value);
  }
}
