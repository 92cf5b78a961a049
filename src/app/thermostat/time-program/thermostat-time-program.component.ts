/*
 * Displays a thermostat's weekly program and turns the user's actions into changes of it. The
 * program is derived from the reported information and never altered locally: an edit is a
 * function from program to program, handed to the thermostat, and the page changes once a new
 * report arrives. Adding, editing, deleting and copying all go through one method for saving,
 * which also handles failures and the message of success. Choices in sheets go through another,
 * which ties the sheet's life to that of the page.
 */
import {
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  ElementRef,
  Type,
  computed,
  inject,
  signal,
  viewChild,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { BehaviorSubject } from 'rxjs';
import { OverlayRef, ViewOverlays } from '../../../platform/overlays';
import { Device } from '../../services-api/devices/device';
import { DeviceService } from '../../services-api/devices/device.service';
import { isSame } from '../../services-api/items/merge-changes';
import { RoundButtonComponent } from '../../tavrino/controls/round-button/round-button.component';
import { ContextMenuSkeletonModalComponent } from '../../tavrino/frames/context-menu-skeleton-modal/context-menu-skeleton-modal.component';
import { DeviceContentComponent } from '../../tavrino/frames/device-content/device-content.component';
import { PopInService } from '../../tavrino/services/pop-in.service';
import { ThermostatModeComponent } from '../modes/thermostat-mode.component';
import { modeIcon } from '../modes/thermostat-modes';
import { ThermostatTimeProgramCopyDayComponent } from './thermostat-time-program-copy-day.component';
import { ThermostatTimeProgramCopyDeviceComponent } from './thermostat-time-program-copy-device.component';
import { ThermostatWeekSettingsComponent } from './thermostat-week-settings.component';
import {
  DAYS_OF_WEEK,
  Day,
  DaySetting,
  MONDAY_FIRST,
  PROGRAM_MODES,
  TimeProgram,
  WeekSetting,
  comfortSpans,
  readProgram,
  withDayCopied,
  withSetting,
  withoutSetting,
} from './time-program';

/** The page for a thermostat's time program, which changes between comfort and economy mode. */
@Component({
  selector: 'th-time-program',
  imports: [
    ContextMenuSkeletonModalComponent,
    DeviceContentComponent,
    RoundButtonComponent,
    ThermostatModeComponent,
    ThermostatWeekSettingsComponent,
    TranslatePipe,
  ],
  templateUrl: './thermostat-time-program.component.html',
  styleUrl: './thermostat-time-program.component.scss',
  host: { class: 'tn-column', '[style.--tn-accent]': 'color' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ThermostatTimeProgramComponent {
  /**
   * A snapshot is read once, so this instance keeps its thermostat and color even if the route's
   * parameters change.
   */
  private readonly params = inject(ActivatedRoute).snapshot.params;
  protected readonly color: string | undefined = this.params['color'];
  protected readonly thermostat = inject(DeviceService).get(this.params['deviceId'])!;
  /**
   * requireSync throws unless the information has a value on subscription; in return the signal
   * can be read at once.
   */
  protected readonly information = toSignal(this.thermostat.information, { requireSync: true });
  /** Compared by content, so that rows aren't created again if the box reports the same program. */
  private readonly program = computed(() => readProgram(this.information()?.['timeProgram']), {
    equal: isSame,
  });

  protected readonly modes = PROGRAM_MODES;
  protected readonly modeIcon = modeIcon;
  protected readonly showWeekSettingsConfig = signal(false);
  /** The edited entry; null for a new one. */
  protected readonly currentWeekSetting$ = new BehaviorSubject<WeekSetting | null>(null);
  /**
   * A day without an entry counts as collapsed.
   */
  protected readonly expandedDays = signal<Partial<Record<Day, boolean>>>({});
  /** The day or entry whose options are visible after a swipe. */
  protected readonly swiped = signal<Day | DaySetting | null>(null);

  /**
   * Days without settings are left out, both missing ones and those emptied by deletion, which is
   * why the assertion on daySettings holds.
   */
  protected readonly days = computed(() => {
    const program = this.program();
    return MONDAY_FIRST.filter((day) => program[day]?.length).map((day) => ({
      day,
      labelKey: day.toUpperCase(),
      daySettings: program[day]!,
      spans: comfortSpans(program, day),
    }));
  });

  private readonly week = viewChild<ElementRef<HTMLElement>>('week');
  private sheet?: OverlayRef;

  constructor(
    private readonly popIns: PopInService,
    private readonly overlays: ViewOverlays,
    private readonly translate: TranslateService,
    private readonly destroyRef: DestroyRef,
  ) {
    // Sheets are opened outside this component's view, so leaving the page has to close them
    // explicitly.
    destroyRef.onDestroy(() => void this.sheet?.close());
  }

  protected onChangeTimeProgram(isOn: boolean): void {
    void (isOn ? this.thermostat.activateTimeProgram() : this.thermostat.deactivateTimeProgram());
  }

  protected onChangeComfortOptimization(isOn: boolean): void {
    void (isOn
      ? this.thermostat.activateComfortOptimization()
      : this.thermostat.deactivateComfortOptimization());
  }

  /**
   * Makes a new object, since a signal given the same one wouldn't notify. The first call for a
   * day turns undefined into true.
   */
  protected expandDay(day: Day): void {
    this.swiped.set(null);
    this.expandedDays.update((days) => ({ ...days, [day]: !days[day] }));
  }

  /**
   * The entry is set before the form is shown, so the form doesn't start as one for a new entry.
   */
  protected editDaySetting(day: Day, daySetting: DaySetting): void {
    this.currentWeekSetting$.next({ days: [day], daySetting });
    this.showWeekSettingsConfig.set(true);
  }

  protected closeWeekSettings(): void {
    this.showWeekSettingsConfig.set(false);
    this.currentWeekSetting$.next(null);
    this.week()?.nativeElement.focus({ preventScroll: true }); // the form had the focus
  }

  /**
   * The edited entry must be read before closing, which resets it to null.
   */
  protected onChangeWeekSetting(weekSetting: WeekSetting): void {
    const edited = this.currentWeekSetting$.value;
    const isEdited = ({ time }: DaySetting) => time === edited?.daySetting.time;
    this.closeWeekSettings();
    const success = edited
      ? 'THERMOSTATS.TIME_PROGRAM.SETTING_UPDATED'
      : 'THERMOSTATS.TIME_PROGRAM.SETTING_ADDED';
    // Removing comes before adding, so an entry moved to another time replaces its old self
    // instead of leaving it behind. For a new entry the list of days is empty, so there is nothing
    // to remove.
    void this.store(
      (program) => withSetting(withoutSetting(program, edited?.days ?? [], isEdited), weekSetting),
      success,
    );
  }

  /**
   * Compares time and mode instead of identity, because the change is applied to a program read
   * afresh when saving.
   */
  protected deleteDaySetting(day: Day, { time, mode }: DaySetting): void {
    const matches = (setting: DaySetting) => setting.time === time && setting.mode === mode;
    void this.store((program) => withoutSetting(program, [day], matches));
  }

  /**
   * The change is made in the callback of the question. The day is kept with an empty list, which
   * the page then leaves out.
   */
  protected deleteDaySettings(day: Day): void {
    this.swiped.set(null);
    void this.popIns.showAlertModal(
      () => void this.store((program) => ({ ...program, [day]: [] })),
      day.toUpperCase(),
      'THERMOSTATS.TIME_PROGRAM.CONFIRM_DELETE_DAY',
      'CANCEL',
      'DELETE',
    );
  }

  protected async copyDaySettings(dayToCopy: Day): Promise<void> {
    this.swiped.set(null);
    const numbers = await this.ask<number[]>(ThermostatTimeProgramCopyDayComponent, { dayToCopy });
    // Cancelling gives undefined and ends here.
    if (!numbers) return;
    const days = numbers.map((number) => DAYS_OF_WEEK[number]);
    void this.store(
      (program) => withDayCopied(program, dayToCopy, days),
      'THERMOSTATS.TIME_PROGRAM.SETTING_COPIED',
    );
  }

  protected async copyWeekSettings(): Promise<void> {
    const target = await this.ask<Device>(ThermostatTimeProgramCopyDeviceComponent, {
      currentThermostat: this.thermostat,
    });
    // Read after the sheet has closed, so reports that came in meanwhile are included.
    const program = this.program();
    if (target) {
      // The function ignores the program it is given, so the target's own is replaced as a whole.
      void this.store(() => program, 'THERMOSTATS.TIME_PROGRAM.SETTING_COPIED', target);
    }
  }

  /** Saves the program, and shows a message when the box has accepted it. */
  private async store(
    change: (program: TimeProgram) => TimeProgram,
    success?: string,
    thermostat = this.thermostat,
  ): Promise<void> {
    try {
      // The change gets the thermostat's current program, not the one shown when the user acted.
      await thermostat.updateTimeProgram((current) => change(readProgram(current)));
    } catch {
      return; // the error has been shown to the user
    }
    // Deletions pass no message, so they end silently.
    if (!success) return;
    // When copying to another thermostat, this is the name of the target.
    const thermostatName = thermostat.information.value?.itemName;
    void this.popIns.createToast(this.translate.instant(success, { thermostatName }));
  }

  /**
   * Opens a sheet with the page's color added to its inputs, and waits for its result, which is
   * undefined if the user cancels.
   */
  private async ask<Answer>(view: Type<unknown>, inputs: object): Promise<Answer | undefined> {
    const sheet = await this.overlays.sheet<Answer>(
      view,
      { ...inputs, color: this.color },
      {
        cssClass: 'action-overlay',
        htmlAttributes: { 'aria-label': this.translate.instant('THERMOSTATS.TIME_PROGRAM.TITLE') },
      },
    );
    this.sheet = sheet;
    // If the page was left while the sheet was being created, the handler for destruction ran
    // before the sheet was known, so it is closed here.
    if (this.destroyRef.destroyed) void sheet.close();
    return sheet.closed;
  }
}
