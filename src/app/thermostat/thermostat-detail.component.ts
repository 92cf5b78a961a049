/*
 * Shows one thermostat and sends the user's changes to it. What is displayed derives from
 * `information`, and commands leave through `send`, so the page doesn't record a new season or
 * setpoint itself. The measures are loaded once at the start and later handed to `openMeasures`,
 * which opens one of them, for tado after a choice in a popover. Both the subscription and the
 * popover are bound to `DestroyRef`, so that they end with the page.
 */
import {
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  ElementRef,
  OnInit,
  computed,
  inject,
  signal,
  viewChild,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { loadCode } from '../../platform/later-code';
import { OverlayRef, ViewOverlays } from '../../platform/overlays';
import { DeviceInformation } from '../services-api/devices/device-information';
import { Measure } from '../services-api/measures/measure';
import { MeasureService } from '../services-api/measures/measure.service';
import { RoundButtonComponent } from '../tavrino/controls/round-button/round-button.component';
import { DevicePage } from '../tavrino/device-views/device-page';
import { FormatUnitPipe, SplitDecimalPipe } from '../tavrino/format/format-pipes';
import { DetailHeaderComponent } from '../tavrino/frames/detail-header/detail-header.component';
import { ThermostatModeComponent } from './modes/thermostat-mode.component';
import { isTado, modeIcon, modesOf, presenceOf } from './modes/thermostat-modes';
import { ThermostatModesComponent } from './modes/thermostat-modes.component';
import { ThermostatSetpointComponent } from './thermostat-setpoint.component';
import { ThermostatTemperatureComponent } from './thermostat-temperature.component';

/**
 * `from` is the season that must be active for the switch to make sense, and `operation` is the
 * name of the command passed to `send`.
 */
const SEASONS = [
  {
    mode: 'HEATING',
    from: 'COOLING',
    operation: 'switchToHeatingMode',
    icon: 'tn-icon-thermostat-mode-heating',
  },
  {
    mode: 'COOLING',
    from: 'HEATING',
    operation: 'switchToCoolingMode',
    icon: 'tn-icon-thermostat-mode-cooling',
  },
];

/** The page of a thermostat: temperature, mode and setpoint, with buttons for history and settings. */
@Component({
  selector: 'th-detail',
  imports: [
    DetailHeaderComponent,
    FormatUnitPipe,
    RoundButtonComponent,
    SplitDecimalPipe,
    ThermostatModeComponent,
    ThermostatModesComponent,
    ThermostatSetpointComponent,
    ThermostatTemperatureComponent,
    TranslatePipe,
  ],
  templateUrl: './thermostat-detail.component.html',
  styleUrl: './thermostat-detail.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ThermostatDetailComponent extends DevicePage implements OnInit {
  private readonly translate = inject(TranslateService);
  protected readonly seasons = SEASONS;
  protected readonly isTado = isTado;
  protected readonly modeIcon = modeIcon;
  protected readonly presenceOf = presenceOf;

  protected readonly isModeSelectorOpen = signal(false);
  /** Undefined until the measures have loaded. */
  protected readonly measures = signal<Measure[] | undefined>(undefined);
  /**
   * Undefined if the reported mode isn't among those that `modesOf` lists for this type of
   * thermostat.
   */
  protected readonly mode = computed(() =>
    modesOf(this.information()).find((mode) => mode === this.information()?.operatingMode),
  );

  private readonly measureService = inject(MeasureService);
  private readonly overlays = inject(ViewOverlays);
  private readonly destroyRef = inject(DestroyRef);
  /**
   * `read` asks for the DOM element, as a reference on a component would otherwise yield the
   * component instance.
   */
  private readonly currentMode = viewChild('currentMode', { read: ElementRef<HTMLElement> });
  private popOver?: OverlayRef;

  ngOnInit(): void {
    this.measureService
      .getDeviceMeasures(this.device().id)
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe((measures) => this.measures.set(measures));
    // The field is read when the page is destroyed, not now, so this also covers a popover opened
    // later.
    this.destroyRef.onDestroy(() => void this.popOver?.close());
  }

  /** Closes the list of modes, and returns the focus to the button that opened it. */
  protected closeModeSelector(): void {
    this.isModeSelectorOpen.set(false);
    this.currentMode()?.nativeElement.querySelector('button')?.focus();
  }

  /**
   * Choosing COOLING, for example, sends `switchToCoolingMode` only while the thermostat reports
   * HEATING. Choosing the season that is already active sends nothing, nor does any choice while
   * the season is unknown.
   */
  protected switchSeason({ from, operation }: (typeof SEASONS)[number]): void {
    if (this.information()?.heatingCoolingMode === from) void this.send(operation, 'detail view');
  }

  /**
   * The comparison with `false` is deliberate in effect: a thermostat that doesn't report the
   * field at all still takes a setpoint. The same goes for an absent
   * `howToSetTemperatureSetpoint`.
   */
  protected takesSetpoint(information: DeviceInformation): boolean {
    return (
      information.operatingMode !== 'PROTECTION' &&
      information['isTemperatureSetpointSupported'] !== false &&
      information['howToSetTemperatureSetpoint'] !== 'DONT_USE'
    );
  }

  protected setSetpoint(celsius: number): void {
    void this.send('setTemperatureSetpoint', 'detail view', celsius);
  }

  /**
   * Virtual thermostats qualify whatever their `operatingModeFormat`; others need both the type
   * ATC and a format other than `DONT_USE`.
   */
  protected hasModeSettings(information: DeviceInformation): boolean {
    const { deviceType, thermostatType, operatingModeFormat } = information;
    if (deviceType === 'VIRTUAL_THERMOSTAT') return true;
    return thermostatType === 'ATC' && operatingModeFormat !== 'DONT_USE';
  }

  protected openSettings(pane: string): void {
    void this.tablet.pushSettings(pane, [this.device().id, this.color()]);
  }

  /**
   * Nothing opens if the list is empty or the popover closes without a choice, as `measure` is
   * then undefined.
   */
  protected async openMeasures(event: Event, measures: Measure[]): Promise<void> {
    const measure = isTado(this.information())
      ? await this.presentMeasuresPopover(event, measures)
      : measures[0];
    if (!measure) return;
    // The parameters are told apart by position, so a device without a group still fills the
    // second place; otherwise the measure's id would move into it.
    const place = [this.device().id, this.group()?.id ?? ''];
    void this.tablet.pushDetail('device-measures', [...place, measure.id, this.color()]);
  }

  private async presentMeasuresPopover(
    event: Event,
    measures: Measure[],
  ): Promise<Measure | undefined> {
    // The code of the popover is loaded only when it is first needed. The user can leave the page
    // during this wait and the next one.
    const { ThermostatMeasuresOptionsComponent } = await loadCode(
      () => import('./thermostat-measures-options.component'),
    );
    const popOver = await this.overlays.popover<Measure>(
      ThermostatMeasuresOptionsComponent,
      { measures },
      {
        event,
        cssClass: 'measurePopover',
        htmlAttributes: { 'aria-label': this.translate.instant('THERMOSTATS.MEASURES') },
        side: 'top',
      },
    );
    // Stored so that the handler from `ngOnInit` can close it.
    this.popOver = popOver;
    // If the page was destroyed during the waits above, that handler has already run without
    // finding this popover, which would then stay open over another page.
    if (this.destroyRef.destroyed) void popOver.close();
    return popOver.closed;
  }
}
