/*
 * Lets the user pick the kind of time, the clock time or the shift from the sun, and saves a
 * choice as soon as its time is known. What is shown derives from the stored trigger, except while
 * a sun choice is waiting for its time to load: that choice is shown first and saved afterwards.
 * Sun times are requested on opening, and again on demand after an error. A wait ends without
 * saving if another choice replaces it or the page is no longer shown.
 */
import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import dayjs from 'dayjs';
import { injectIsShown } from '../../../panes/page-state';
import { TIME_MODE } from '../../../services-api/sequences/sequence.constants';
import { UserService } from '../../../services-api/users/user.service';
import { RangeComponent } from '../../../tavrino/controls/range/range.component';
import { FormatValuePipe } from '../../../tavrino/format/format-pipes';
import { TimeComponent } from '../../../tavrino/pickers/time/time.component';
import { SequenceHeaderComponent } from '../../frame/sequence-header.component';
import { SequencePage } from '../../frame/sequence-page';
import { SequenceStepComponent } from '../../frame/sequence-step.component';
import { ICONS, Moment, atMoment, momentOf, timeParameters } from './time-trigger';
import { TimeWordsService } from './time-words.service';

/** The page for the time of day of a trigger: a fixed time, or relative to sunrise or sunset. */
@Component({
  selector: 'sq-sequence-time-trigger',
  imports: [
    FormatValuePipe,
    RangeComponent,
    SequenceHeaderComponent,
    SequenceStepComponent,
    TimeComponent,
    TranslatePipe,
  ],
  templateUrl: './sequence-time-trigger.component.html',
  styleUrl: './time.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SequenceTimeTriggerComponent extends SequencePage {
  private readonly users = inject(UserService);
  private readonly translate = inject(TranslateService);
  private readonly words = inject(TimeWordsService);
  private readonly isShown = injectIsShown();

  protected readonly modes = [
    { mode: TIME_MODE.PRECISION_TIME, text: 'SEQUENCES.TRIGGERS.AT_A_PRECISE_HOUR' },
    { mode: TIME_MODE.SUNRISE_TIME, text: 'SEQUENCES.TRIGGERS.AT_SUNRISE' },
    { mode: TIME_MODE.SUNSET_TIME, text: 'SEQUENCES.TRIGGERS.AT_SUNSET' },
  ];
  protected readonly icons = ICONS;

  protected readonly triggerId = this.elementId('triggerId');
  /**
   * Undefined for a new trigger, whose id isn't in the list until the first save.
   */
  protected readonly trigger = computed(() =>
    this.information()?.triggers.find(({ id }) => id === this.triggerId),
  );
  /** A choice that can only be saved when the time of sunrise or sunset has loaded. */
  protected readonly waiting = signal<Moment | undefined>(undefined);
  /**
   * The pending choice wins over the stored one, so the page reacts before the sun time arrives.
   * Without a configuration, momentOf gives PRECISION_TIME with shift 0.
   */
  protected readonly moment = computed(
    () => this.waiting() ?? momentOf(this.trigger()?.configuration ?? {}),
  );
  /** The selected kind of time. For a new trigger, nothing is selected until it has been saved. */
  protected readonly selectedTypeOfTime = computed(
    () => (this.waiting() ?? this.trigger()) && this.moment().mode,
  );
  /** The time shown; undefined until sunrise or sunset has loaded. */
  protected readonly timeValue = computed(() => this.timeOf(this.moment()));
  protected readonly repetition = computed(() => this.words.getRepeatString(this.trigger()));
  /**
   * A shift of -15 at sunset gives the key BEFORE_SUNSET with 15 minutes: the sign lives in the
   * key only, hence Math.abs. A shift of 0 gives AT_SUNSET.
   */
  protected readonly shiftText = computed(() => {
    const { mode, shift } = this.moment();
    const sun = mode === 'SUNRISE_TIME' ? 'SUNRISE' : 'SUNSET';
    const key = `SEQUENCES.TRIGGERS.${shift ? (shift < 0 ? 'BEFORE' : 'AFTER') : 'AT'}_${sun}`;
    return this.translate.instant(key, { minutes: Math.abs(shift) }) as string;
  });

  /**
   * The clock time offered when none is stored. Taken once, so it doesn't move while the page is
   * open.
   */
  private readonly openedAt = dayjs().format('HH:mm:00');
  /** Today's sunrise and sunset, in milliseconds since 1970. */
  private readonly sunTimes = signal<Partial<Record<TIME_MODE, number>>>({});
  private readonly sunRequests = new Map<TIME_MODE, Promise<void>>();

  constructor() {
    super();
    // fetchSunTime resolves even when its request fails, so sunset is still requested after a
    // failed sunrise.
    void this.fetchSunTime('SUNRISE_TIME').then(() => this.fetchSunTime('SUNSET_TIME'));
  }

  /**
   * A switch to a fixed time starts from the time shown: sunset at 18:00 with shift -15 becomes
   * 17:45:00. If the sun time hasn't loaded, it starts from openedAt.
   */
  protected selectTypeofTime(mode: TIME_MODE): void {
    if (mode !== 'PRECISION_TIME') void this.pickSun({ ...this.moment(), mode });
    else this.onTimeValueChanged(this.timeValue() ?? this.openedAt);
  }

  /**
   * The stored offset ends at one hour: offsetOf turns 60 and more into 1:00:00, so a shift of 90
   * would read back as 60.
   */
  protected onDelayTimeSelected(shift: number): void {
    void this.pickSun({ ...this.moment(), shift });
  }

  protected onTimeValueChanged(time: string): void {
    // Drops a pending sun choice, so that its wait ends without overwriting this time.
    this.waiting.set(undefined);
    this.updateTrigger({ mode: 'PRECISION_TIME', shift: 0 }, time);
  }

  protected async goToOptions(): Promise<void> {
    const moment = this.moment();
    // A function, because it is asked again after the wait. The stored time is the fallback that
    // lets a saved trigger go on without a loaded sun time.
    const known = () => this.timeOf(moment) ?? this.trigger()?.configuration?.time;
    if (!known() && !(await this.waitForSun(moment))) return;
    const time = known()!;
    this.updateTrigger(moment, time);

    // Not saved, because there are too many triggers
    const stored = this.trigger()?.configuration;
    if (!stored) return;
    // A new sun trigger is stored without a time, since atMoment leaves it out, so the time found
    // above is added for the next page.
    const parameters = timeParameters({ ...stored, time });
    this.open('sequence-time-trigger-repeat', ...parameters, this.triggerId);
  }

  private async pickSun(moment: Moment): Promise<void> {
    // An older pending choice must go too, or it would stay on show instead of the one saved here.
    if (this.timeOf(moment)) this.waiting.set(undefined);
    else if (!(await this.waitForSun(moment))) return;
    this.updateTrigger(moment, this.timeOf(moment)!);
  }

  /** Loads the time of sunrise or sunset. False after an error, or if the user has chosen something else or left. */
  private async waitForSun(moment: Moment): Promise<boolean> {
    this.waiting.set(moment);
    await this.fetchSunTime(moment.mode);
    // Compares identity, not content: pickSun gets a new object for each choice, so even an equal
    // later choice ends this wait.
    if (this.waiting() !== moment) return false;
    // Cleared before the result is checked, so after an error the page shows the stored trigger
    // again.
    this.waiting.set(undefined);
    return !!this.timeOf(moment) && this.isShown();
  }

  private updateTrigger(moment: Moment, time: string): void {
    this.saveTrigger(atMoment(this.triggerId, this.trigger(), moment, time));
  }

  private timeOf({ mode, shift }: Moment): string | undefined {
    if (mode === 'PRECISION_TIME') return this.trigger()?.configuration?.time ?? this.openedAt;
    const sun = this.sunTimes()[mode];
    return sun ? dayjs(sun).add(shift, 'minute').format('HH:mm:ss') : undefined;
  }

  /** Shares one request, and repeats it on the next use after an error. */
  private fetchSunTime(mode: TIME_MODE): Promise<void> {
    if (this.sunTimes()[mode]) return Promise.resolve();
    const request =
      this.sunRequests.get(mode) ??
      (mode === 'SUNRISE_TIME' ? this.users.getSunriseTime() : this.users.getSunsetTime())
        .then((time) => this.sunTimes.update((times) => ({ ...times, [mode]: time })))
        .catch(() => undefined)
        .finally(() => this.sunRequests.delete(mode));
    // Runs before the deletion in finally, which is asynchronous. In the other order, a finished
    // request would stay in the map and never be repeated after an error.
    this.sunRequests.set(mode, request);
    return request;
  }
}
