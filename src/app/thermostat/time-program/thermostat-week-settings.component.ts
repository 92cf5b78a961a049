/*
 * Edits one entry of the weekly program and hands the result to the parent through an output,
 * without storing it. On init it subscribes to the input observable, and each value goes through
 * startWith, which fills the signals for title, days, time and mode. The template changes those
 * signals directly, and confirm builds a new WeekSetting from them. Days are names in the entry
 * but indexes into DAYS_OF_WEEK while the form is open, so they are converted on the way in and
 * again on the way out.
 */
import {
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  ElementRef,
  Injector,
  OnInit,
  afterNextRender,
  inject,
  input,
  output,
  signal,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import dayjs from 'dayjs';
import { Observable } from 'rxjs';
import { DaySelectorComponent } from '../../tavrino/pickers/day-selector/day-selector.component';
import { TimeComponent } from '../../tavrino/pickers/time/time.component';
import { modeIcon } from '../modes/thermostat-modes';
import { DAYS_OF_WEEK, PROGRAM_MODES, WeekSetting } from './time-program';

/** A new entry for today, at the current time rounded down to a quarter of an hour. */
export function newWeekSetting(now = dayjs()): WeekSetting {
  // At 14:37 the remainder is 7, so the minute becomes 30 and the text "14:30". Rounding down
  // stays within the hour, so the weekday below can still be taken from now. The zero-padded
  // format matters because byTime sorts times as text.
  const time = now.minute(now.minute() - (now.minute() % 15)).format('HH:mm');
  return { days: [DAYS_OF_WEEK[now.day()]], daySetting: { time, mode: 'Comfort' } };
}

/** The form for an entry of the program: days, time and mode. */
@Component({
  selector: 'th-week-settings',
  imports: [DaySelectorComponent, TimeComponent, TranslatePipe],
  template: `
    <h2 id="week-setting">{{ title() | translate }}</h2>
    <tn-day-selector [(selectedDays)]="pickedDays" />
    <tn-time [withSeconds]="false" [tnModel]="time()" (tnModelChange)="time.set($event)" />
    <div class="tn-segments">
      @for (choice of modes; track choice[0]) {
        <button
          type="button"
          [attr.aria-pressed]="choice[0] === mode()"
          (tap)="mode.set(choice[0])"
        >
          <i [class]="modeIcon(choice[1]!)"></i>
          {{ choice[1]! | translate }}
        </button>
      }
    </div>
    <footer>
      <button type="button" class="tn-btn" (tap)="close.emit()">{{ 'CANCEL' | translate }}</button>
      <button type="button" class="tn-btn primary" (tap)="confirm()">
        {{ 'THERMOSTATS.TIME_PROGRAM.SAVE' | translate }}
      </button>
    </footer>
  `,
  styles: `
    @use '../../../theme/short-pages';

    :host {
      display: grid;
      gap: var(--tn-space);
      outline: none;
      scroll-margin: var(--tn-space);
    }

    tn-day-selector {
      place-items: center;
      justify-content: center;
    }

    tn-time {
      justify-self: center;
    }

    footer {
      display: grid;
      grid-template-columns: 1fr 1fr;
      gap: var(--tn-space-m);
    }

    /* On phones held sideways, days and time share a row. */
    @include short-pages.landscape-phone {
      :host {
        grid-template-columns: 1fr auto;
      }

      h2,
      .tn-segments,
      footer {
        grid-column: 1 / -1;
      }
    }
  `,
  host: { class: 'tn-card', tabindex: '-1', role: 'group', 'aria-labelledby': 'week-setting' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ThermostatWeekSettingsComponent implements OnInit {
  /** Emits the edited entry; null for a new one. */
  readonly initialWeekSetting$ = input.required<Observable<WeekSetting | null>>();
  /**
   * Saving doesn't emit close as well, so a parent that wants the form gone after saving has to
   * act on this output too.
   */
  readonly validate = output<WeekSetting>();
  readonly close = output<void>();

  /**
   * Pairs such as ['Comfort', 'COMFORT']: the first is the value kept in the entry, the second
   * gives the icon and the translation key.
   */
  protected readonly modes = Object.entries(PROGRAM_MODES);
  protected readonly modeIcon = modeIcon;
  protected readonly title = signal('');
  /**
   * Indexes into DAYS_OF_WEEK, so Sunday is 0.
   */
  protected readonly pickedDays = signal<number[]>([]);
  protected readonly time = signal('');
  protected readonly mode = signal('');

  private readonly element: HTMLElement = inject(ElementRef).nativeElement;

  /**
   * Both are kept for use outside the injection context: takeUntilDestroyed runs in ngOnInit, and
   * afterNextRender in a subscription callback.
   */
  constructor(
    private readonly injector: Injector,
    private readonly destroyRef: DestroyRef,
  ) {}

  ngOnInit(): void {
    // A required input can't be read in the constructor yet. Every later emission fills the form
    // again and replaces unsaved edits.
    this.initialWeekSetting$()
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe((edited) => this.startWith(edited));
  }

  protected confirm(): void {
    this.validate.emit({
      days: this.pickedDays().map((day) => DAYS_OF_WEEK[day]),
      daySetting: { time: this.time(), mode: this.mode() },
    });
  }

  private startWith(edited: WeekSetting | null): void {
    const { days, daySetting } = edited ?? newWeekSetting();
    this.title.set(edited ? 'THERMOSTATS.TIME_PROGRAM.EDIT' : 'THERMOSTATS.TIME_PROGRAM.ADD');
    // Monday and Friday become [1, 5], which confirm maps back to names.
    this.pickedDays.set(days.map((day) => DAYS_OF_WEEK.indexOf(day)));
    this.time.set(daySetting.time);
    this.mode.set(daySetting.mode);
    // Scroll to the form, since the tapped row may be far below
    afterNextRender(
      () => {
        // The host's tabindex of -1 makes it focusable from code. Focus must not scroll by itself,
        // so that the next line alone decides how far the page moves.
        this.element.focus({ preventScroll: true });
        this.element.scrollIntoView?.({ block: 'nearest' });
      },
      { injector: this.injector },
    );
  }
}
