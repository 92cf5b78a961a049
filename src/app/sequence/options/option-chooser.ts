import { DestroyRef, Directive, OnInit, inject, input, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import {
  Observable,
  combineLatest,
  distinctUntilChanged,
  filter,
  map,
  of,
  skipWhile,
  take,
} from 'rxjs';
import { OptionEntry, Options } from '../../../../theme/theme';
import { appConfiguration } from '../../app-configuration';
import { ActionProperties } from '../../device-action-selector/action-properties';
import { Device } from '../../services-api/devices/device';
import { DeviceInformation } from '../../services-api/devices/device-information';
import { ThemeService } from '../../services-api/users/theme.service';
import { debounceTimeAfterFirst } from '../../utils/operators/debounce-time-after-first';
import { SequenceInformation } from '../sequence-elements';
import { isOffered, optionsOf, staysOffered } from './offer';

/** Changes from elsewhere are shown after this many milliseconds without a change, so that controls don't move. */
const QUIET = 3000;

/** Base class of the pages for choosing an option of a device or feature, which is stored as an element. */
@Directive()
export abstract class OptionChooser implements OnInit {
  readonly device = input<Device>();
  readonly feature = input<string>();
  readonly sequenceInformation$ = input.required<Observable<SequenceInformation | null>>();

  protected abstract readonly list: keyof Options;
  /** Name of the group of radio buttons. */
  protected abstract readonly name: string;
  /** Translation keys of labels start with this prefix. */
  protected abstract readonly labelPrefix: string;

  protected readonly record = signal<SequenceInformation | null>(null);
  protected readonly entries = signal<OptionEntry[]>([]);
  protected readonly choice = signal<ActionProperties | undefined>(undefined);

  private readonly theme = inject(ThemeService);
  private readonly destroyRef = inject(DestroyRef);

  /** Identifies an option among the others. Its picker emits it as `property`. */
  protected abstract getValue(entry: OptionEntry): string;

  /** The choice that corresponds to the stored element, if any. */
  protected abstract storedChoice(
    record: SequenceInformation,
    entries: OptionEntry[],
  ): ActionProperties | undefined;

  /** Creates the element and emits the changed list. */
  protected abstract store(choice: ActionProperties, record: SequenceInformation): void;

  ngOnInit(): void {
    const record$ = this.sequenceInformation$().pipe(filter(Boolean));
    const device$: Observable<DeviceInformation | null> = this.device()?.information ?? of(null);
    const entries$ = combineLatest([this.theme.current, device$, record$.pipe(take(1))]).pipe(
      map(([theme, device, record]) => {
        const options = optionsOf(theme, this.list, device, this.feature());
        const stored = this.storedChoice(record, options)?.property;
        return options.filter((entry) => {
          const applies = this.getValue(entry) === stored ? staysOffered : isOffered;
          return !device || applies(entry, device);
        });
      }),
      (offered$) => this.narrow(offered$),
      distinctUntilChanged((one, other) => JSON.stringify(one) === JSON.stringify(other)),
    );
    const stored$ = combineLatest([record$, entries$]).pipe(
      map(([record, entries]) => this.storedChoice(record, entries)),
      skipWhile((choice) => !choice),
      debounceTimeAfterFirst(QUIET),
    );
    record$.pipe(takeUntilDestroyed(this.destroyRef)).subscribe((one) => this.record.set(one));
    entries$.pipe(takeUntilDestroyed(this.destroyRef)).subscribe((all) => this.entries.set(all));
    stored$.pipe(takeUntilDestroyed(this.destroyRef)).subscribe((one) => this.choice.set(one));
  }

  /** Can be overridden to leave out options. */
  protected narrow(entries$: Observable<OptionEntry[]>): Observable<OptionEntry[]> {
    return entries$;
  }

  protected pick(choice: ActionProperties): void {
    this.choice.set(choice);
    this.store(choice, this.record()!);
  }

  /** Uid of the device or of the feature's item. */
  protected uid(): string {
    const features: Record<string, { uid: string }> = appConfiguration.features;
    return this.device()?.id ?? features[this.feature()!].uid;
  }

  /** First part of the element's type. */
  protected subject(): string {
    return this.device() ? 'DEVICE' : this.feature()!;
  }
}
