import { Directive, computed, input, output } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { of, switchMap } from 'rxjs';
import { OptionEntry } from '../../../../theme/theme';
import { Device } from '../../services-api/devices/device';
import { ActionProperties } from '../action-properties';

/**
 * One of a page's exclusive options, with a control for its value while it is the chosen one. It keeps no
 * choice of its own and never commands the device: the host stores what it reports and hands it back.
 */
@Directive()
export abstract class ValuePicker {
  readonly device = input<Device | null>();
  readonly feature = input<string | null>();
  readonly parameters = input<OptionEntry['parameters']>();
  /** Of the page's group of options. */
  readonly name = input<string>();
  /** Already translated. */
  readonly label = input('');
  /** What tells this option from the others. */
  readonly value = input('');
  readonly model = input<ActionProperties | null>();
  readonly modelChange = output<ActionProperties>();

  protected readonly isChosen = computed(() => this.model()?.property === this.value());
  /** Never the value of another option. */
  protected readonly current = computed(() => (this.isChosen() ? this.model()?.value : undefined));
  protected readonly information = toSignal(
    toObservable(this.device).pipe(switchMap((device) => device?.information ?? of(null))),
  );

  protected pick(value?: string): void {
    this.modelChange.emit({ property: this.value(), ...(value !== undefined && { value }) });
  }

  /** For controls that report all along while they are moved. */
  protected pickIfNew(value: string): void {
    if (value !== this.current()) this.pick(value);
  }
}
