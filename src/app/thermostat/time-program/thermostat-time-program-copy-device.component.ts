/*
 * Lists the other thermostats that can take a time program, and closes the sheet with the chosen
 * one after a confirmation. The list follows the devices' information, so a thermostat appears or
 * disappears as its properties change. A tap only marks a row; validating asks the question, and
 * the answer to that closes the sheet.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, inject, input, signal } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { combineLatest, map, of, switchMap } from 'rxjs';
import { OverlayRef } from '../../../platform/overlays';
import { Device } from '../../services-api/devices/device';
import { DeviceService } from '../../services-api/devices/device.service';
import { LoadingComponent } from '../../tavrino/frames/loading/loading.component';
import { ActionOverlayComponent } from '../../tavrino/frames/action-overlay/action-overlay.component';
import { PopInService } from '../../tavrino/services/pop-in.service';

/** The sheet for choosing a thermostat to which the program is copied, which is the result. */
@Component({
  selector: 'th-time-program-copy-device',
  imports: [ActionOverlayComponent, AsyncPipe, LoadingComponent, TranslatePipe],
  template: `
    @let title = 'THERMOSTATS.TIME_PROGRAM.COPY_TO_ANOTHER_DEVICE' | translate;
    <tn-action-overlay [color]="color()" (cancel)="sheet.close()" (validate)="onValidate()">
      <h2 class="tn-sheet-title">{{ title }}</h2>
    </tn-action-overlay>
    <div class="tn-scroll" role="radiogroup" [attr.aria-label]="title">
      @let thermostats = thermostats$ | async;
      @for (thermostat of thermostats; track thermostat) {
        @let isChosen = thermostat === selectedDevice();
        <button
          type="button"
          class="tn-row"
          role="radio"
          [attr.aria-checked]="isChosen"
          [style.color]="isChosen ? color() : null"
          (tap)="selectedDevice.set(thermostat)"
        >
          {{ (thermostat.information | async)?.itemName }}
        </button>
      } @empty {
        @if (thermostats) {
          <p class="tn-hint">{{ 'THERMOSTATS.TIME_PROGRAM.NO_OTHER_DEVICE' | translate }}</p>
        } @else {
          <tn-loading />
        }
      }
    </div>
  `,
  styles: `
    .tn-scroll {
      padding: var(--tn-space-s) var(--tn-space) var(--tn-space);
      text-align: center;
    }

    .tn-row {
      position: relative;
      justify-content: center;
      min-height: 5.6rem;
      margin-top: var(--tn-space-s);
      padding-inline: 4.8rem;
      border-radius: var(--tn-radius);
      background: var(--tn-surface-raised);

      &::after {
        position: absolute;
        right: var(--tn-space);
      }
    }
  `,
  host: { '[style.--tn-accent]': 'color()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ThermostatTimeProgramCopyDeviceComponent {
  readonly currentThermostat = input.required<Device>();
  readonly color = input<string>();

  /**
   * The very object from the list, as the template compares by identity to mark the row.
   */
  protected readonly selectedDevice = signal<Device | null>(null);
  /**
   * Until the first list arrives, the template shows the loading indicator, and for an empty list
   * a hint. The of(null) is needed for that difference: combineLatest of an empty array completes
   * without a value, so without thermostats the indicator would stay. Any new information filters
   * the list again, and switchMap drops the subscriptions of an earlier list. The filter reads a
   * required input, which works because the template subscribes after the inputs are set.
   */
  protected readonly thermostats$ = inject(DeviceService)
    .getAllDevicesByTypes(['THERMOSTAT', 'TADO_THERMOSTAT', 'VIRTUAL_THERMOSTAT'])
    .pipe(
      switchMap((all) =>
        combineLatest([of(null), ...all.map(({ information }) => information)]).pipe(
          map(() => all.filter((thermostat) => this.isTarget(thermostat))),
        ),
      ),
    );

  constructor(
    protected readonly sheet: OverlayRef,
    private readonly popIns: PopInService,
    private readonly translate: TranslateService,
  ) {}

  /**
   * Without a choice, validating does nothing and the sheet stays open.
   */
  protected onValidate(): void {
    const chosen = this.selectedDevice();
    if (!chosen) return;
    const question = this.translate.instant('THERMOSTATS.TIME_PROGRAM.CONFIRM_COPY_DEVICE', {
      thermostatName: chosen.information.value?.itemName ?? '',
    });
    // The sheet closes from the callback alone, so declining the question leads back to the list
    // with the choice still marked.
    void this.popIns.showAlertModal(() => this.sheet.close(chosen), '', question, 'CANCEL', 'OK');
  }

  /**
   * Leaves out the thermostat the program comes from. A missing isTimeProgramAvailable, or no
   * information yet, counts as not available.
   */
  private isTarget({ id, information }: Device): boolean {
    return id !== this.currentThermostat().id && !!information.value?.['isTimeProgramAvailable'];
  }
}
