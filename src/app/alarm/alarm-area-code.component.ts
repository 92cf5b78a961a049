import { ChangeDetectionStrategy, Component, ElementRef, signal } from '@angular/core';
import { takeUntilDestroyed, toObservable } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { debounceTime, filter, firstValueFrom, merge, skip } from 'rxjs';
import { PageState, injectIsShown } from '../panes/page-state';
import { Device } from '../services-api/devices/device';
import { DeviceService } from '../services-api/devices/device.service';
import { Group } from '../services-api/groups/group';
import { GroupService } from '../services-api/groups/group.service';
import { DevicePage } from '../tavrino/device-views/device-page';
import { closeWithDevice } from '../tavrino/frames/close-when-missing';
import { DetailHeaderComponent } from '../tavrino/frames/detail-header/detail-header.component';
import { LoadingPageComponent } from '../tavrino/frames/loading/loading-page.component';
import { CODE_TIME, PassCodeService } from '../tavrino/services/pass-code.service';
import { KeypadState, armOrDisarm, isArmed } from './arming';

const MOST_DIGITS = 16;
/** A command is still sent if the user leaves the app, as long as the box answers within this many milliseconds. */
const PATIENCE = 10_000;
/** How many milliseconds a user needs at most to start typing. */
const START_TIME = 10_000;

interface KeypadParameters {
  deviceId: string;
  groupId: string;
  /** In links from outside the app, the "#" is missing. */
  color: string;
  state: KeypadState;
  sequenceId?: string;
  optionType?: string;
  optionTypeId?: string;
}

/** The keypad: asks for the code of a protected device, has the box check it, and continues with the chosen action. */
@Component({
  selector: 'al-alarm-area-code',
  imports: [DetailHeaderComponent, LoadingPageComponent, TranslatePipe],
  templateUrl: './alarm-area-code.component.html',
  styleUrl: './alarm-area-code.component.scss',
  host: { tabindex: '-1', '(document:keydown)': 'type($event)' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CodeComponent extends DevicePage {
  protected readonly buttonNumbers = [1, 2, 3, 4, 5, 6, 7, 8, 9, 0];
  protected readonly passCode = signal<number[]>([]);
  /** Whether OK is enabled. A refused code has to be changed before it can be sent again. */
  private readonly okVisible = signal(false);
  /** Whether this code has been sent. The next digit then starts another one, while erasing corrects it. */
  private wasSent = false;
  protected readonly isChecking = signal(false);
  /** The box's last response if it refused the code. */
  protected readonly passwordError = signal<{ retryCounter: number } | null>(null);

  /** Time when the page was covered, the app hidden or the typing given up. */
  private leftAt = 0;
  private readonly isShown = injectIsShown();
  private readonly parameters = this.route.snapshot.params as KeypadParameters;
  private readonly protectedDevice = this.devices.get(this.parameters.deviceId)!;
  private readonly room = this.groups.get(this.parameters.groupId);
  /**
   * Whether it was armed when the user opened the keypad or, if that was earlier, started to type. If somebody else
   * disarms it meanwhile, this code must not arm it again. Null if the state wasn't certain by then.
   */
  private wasArmed = this.readState();
  /** Time when the user saw that state; 0 if it may be another one by now. */
  private seenAt = this.wasArmed === null ? 0 : Date.now();

  constructor(
    private readonly route: ActivatedRoute,
    private readonly devices: DeviceService,
    private readonly groups: GroupService,
    private readonly codes: PassCodeService,
    private readonly page: PageState,
    private readonly host: ElementRef<HTMLElement>,
  ) {
    super();
    closeWithDevice(this.parameters.deviceId);
    const isAbandoned$ = toObservable(this.passCode).pipe(
      debounceTime(CODE_TIME),
      filter(({ length }) => length > 0),
    );
    merge(codes.userLeaves$, toObservable(page.shown).pipe(skip(1)), isAbandoned$)
      .pipe(takeUntilDestroyed())
      .subscribe(() => {
        this.passCode.set([]);
        this.leftAt = Date.now();
        this.seenAt = 0;
      });
  }

  override device(): Device {
    return this.protectedDevice;
  }

  override group(): Group | null {
    return this.room;
  }

  override color(): string | undefined {
    const { color } = this.parameters;
    return /^[\da-f]+$/i.test(color) ? `#${color}` : color || undefined;
  }

  protected canCheck(): boolean {
    return (
      !!this.information() && this.okVisible() && this.passCode().length > 0 && !this.isChecking()
    );
  }

  protected enterDigit(digit: number): void {
    if (!this.passCode().length && Date.now() - this.seenAt > START_TIME) {
      this.wasArmed = this.readState();
    }
    this.edit((digits) => [...(this.wasSent ? [] : digits), digit].slice(0, MOST_DIGITS));
  }

  protected removeDigit(): void {
    this.edit((digits) => digits.slice(0, -1));
  }

  protected async checkCode(): Promise<void> {
    if (!this.canCheck()) return;
    const code = this.passCode().join('');
    const sentAt = Date.now();
    const wasArmed = this.wasArmed ?? this.readState();
    this.wasSent = true;
    this.okVisible.set(false);
    this.isChecking.set(true);
    const answer = await this.device()
      .checkCode(code)
      .catch(() => null); // the error has been shown to the user
    this.isChecking.set(false);
    if (!answer?.result) return this.okVisible.set(true);

    const isAccepted = answer.result.status === true;
    this.passwordError.set(isAccepted ? null : answer.result);
    if (!isAccepted) return;
    this.passCode.set([]); // so that nobody finds the digits by going back
    const isStillThere = this.leftAt <= sentAt;
    const isCommand = this.parameters.state === 'click' && Date.now() - sentAt < PATIENCE;
    if (this.isShown() && (isStillThere || isCommand)) await this.goOn(code, wasArmed);
  }

  protected type(event: KeyboardEvent): void {
    const target = event.target as HTMLElement;
    const host = this.host.nativeElement;
    const isCovered = !this.page.shown() || host.closest('[inert]');
    const isShortcut = event.ctrlKey || event.metaKey || event.altKey;
    const isHeld = event.repeat && event.key !== 'Backspace';
    const isMeantForOther = target.closest?.('input, textarea, [role$="dialog"]');
    if (isCovered || isShortcut || isHeld || isMeantForOther) return;

    if (/^\d$/.test(event.key)) this.enterDigit(Number(event.key));
    else if (event.key === 'Backspace') this.removeDigit();
    else if (event.key === 'Enter' && !target.matches?.('button')) void this.checkCode();
    else return;
    event.preventDefault();
    host.focus(); // so that Enter confirms, and doesn't press the last clicked key again
  }

  private edit(change: (digits: number[]) => number[]): void {
    this.passCode.update(change);
    this.wasSent = false;
    this.okVisible.set(true);
  }

  /** Null if it hasn't loaded or may be old. */
  private readState(): boolean | null {
    const { information, mayBeOld } = this.protectedDevice;
    return information.value && !mayBeOld ? isArmed(information.value) : null;
  }

  /**
   * After a lost connection, a state shown as disarmed may be old. It is read first, since a user who comes home to an
   * armed alarm must not arm it again.
   */
  private async armOrDisarm(code: string, wasArmed: boolean | null): Promise<void> {
    const device = this.protectedDevice;
    const isShownArmed = isArmed(device.information.value);
    if (wasArmed === null && !isShownArmed) {
      try {
        await firstValueFrom(device.whenFresh());
      } catch {
        return; // the error has been shown to the user
      }
    }
    void armOrDisarm(device, wasArmed ?? (isShownArmed || isArmed(device.information.value)), code);
  }

  private async goOn(code: string, wasArmed: boolean | null): Promise<void> {
    const { deviceId, groupId, state, sequenceId, optionType, optionTypeId } = this.parameters;
    const inItsPlace = { replaceUrl: true };
    if (state === 'detail') {
      const parameters = [deviceId, groupId, this.codes.keep(code)];
      await this.tablet.pushDetail('device-details', parameters, inItsPlace);
    } else if (state === 'vestrobe') {
      const parameters = [deviceId, groupId, sequenceId, optionType, optionTypeId];
      await this.tablet.pushDetail('sequence-options', parameters, inItsPlace);
    } else if (state === 'contextualMenu') {
      await this.tablet.popDetail(inItsPlace);
      await this.tablet.pushActions('context-menu', [deviceId, '', this.codes.keep(code)]);
    } else {
      void this.armOrDisarm(code, wasArmed);
      await this.tablet.popDetail(inItsPlace);
    }
  }
}
