/*
 * Lets the user type a new maximum and sends it to the device on leaving, either on the frame's
 * close event or on a step through the browser history. Both ways end in saveMaxValue, which
 * checks the number against the limits from the route, then stores it or shows a message. The
 * typed text is the only state kept here.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute, NavigationStart, Router } from '@angular/router';
import { filter } from 'rxjs';
import { injectIsShown } from '../panes/page-state';
import { DeviceService } from '../services-api/devices/device.service';
import { FormatUnitPipe } from '../tavrino/format/format-pipes';
import { TranslatePipe } from '@ngx-translate/core';
import { ContextMenuSkeletonModalComponent } from '../tavrino/frames/context-menu-skeleton-modal/context-menu-skeleton-modal.component';
import { PopInService } from '../tavrino/services/pop-in.service';
import { objectionTo } from './counter-figures';

/** The page for the maximum of a meter's gauge. It is saved when the user closes the page or goes back. */
@Component({
  selector: 'tn-device-counter-edit',
  imports: [AsyncPipe, ContextMenuSkeletonModalComponent, FormatUnitPipe, TranslatePipe],
  template: `
    <tn-context-menu-skeleton-modal (close)="saveMaxValue()">
      @if (device?.information | async; as information) {
        <div class="tn-list">
          <label class="tn-row">
            <span class="tn-row-text">{{ 'MAXIMUM_POWER' | translate }}</span>
            <input
              #field
              class="tn-input"
              type="number"
              [min]="params['minValue']"
              [max]="params['maxValue']"
              [attr.value]="information.maximumDisplayedFlowValue"
              (input)="typed = field.value"
            />
            <span class="tn-row-value">{{ 1 | formatUnit: params['valueType'] }}</span>
          </label>
        </div>
        <p class="tn-hint">{{ 'COUNTER.MAXIMUM_HINT' | translate }}</p>
      }
    </tn-context-menu-skeleton-modal>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DeviceCounterEditComponent {
  /**
   * Route parameters are strings, which is why objectionTo parses the limits.
   */
  protected readonly params = this.route.snapshot.params;
  /**
   * Without a device the template shows no field and saveMaxValue returns early.
   */
  protected readonly device = this.devices.get(this.params['deviceId']);
  /** The typed text. Until then, the field shows the device's value. */
  protected typed?: string;

  constructor(
    private readonly route: ActivatedRoute,
    private readonly devices: DeviceService,
    private readonly popIns: PopInService,
    router: Router,
  ) {
    const isShown = injectIsShown();
    // The trigger popstate marks a step back or forward in the browser history; navigation started
    // by code is ignored. takeUntilDestroyed has no argument here, so it has to be called while
    // the constructor runs.
    router.events
      .pipe(
        filter((event) => event instanceof NavigationStart),
        filter(({ navigationTrigger }) => navigationTrigger === 'popstate'),
        takeUntilDestroyed(),
      )
      .subscribe(() => {
        // Going back without typing saves nothing. An emptied field does count as typed: its text
        // is not undefined, becomes 0 and is refused as INVALID_VALUE.
        if (isShown() && this.typed !== undefined) this.saveMaxValue();
      });
  }

  protected saveMaxValue(): void {
    const information = this.device?.information.value;
    if (!information) return;
    // Fractions are cut, not rounded: with a minimum of 100, a typed 99.9 becomes 99 and is
    // refused. If nothing was typed, closing checks the device's own value and sends it again.
    const value = Math.trunc(Number(this.typed ?? information.maximumDisplayedFlowValue));
    const objection = objectionTo(value, this.params['minValue'], this.params['maxValue']);
    if (objection) {
      this.popIns.isPopInActive.next(false);
      this.popIns.showMessage(objection);
    } else {
      // The result is not awaited, so leaving the page isn't held up by the device.
      void this.device.setMaximumDisplayedFlowValue(value);
    }
  }
}
