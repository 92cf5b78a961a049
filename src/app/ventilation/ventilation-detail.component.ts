/*
 * Puts a fan's speed on a dial and connects the dial and the turbo button to the device. The
 * device's information() drives the template: topSpeed sets the dial's range, isStepMode picks its
 * format and threshold, and tickAngles places the marks. If topSpeed gives 0, minimum and maximum
 * are both the current speed, which leaves the dial no room to move. The threshold is 1 with steps
 * and otherwise a tenth of the highest speed, for example 10 for a highest speed of 100.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  effect,
  inject,
  input,
  untracked,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { PageState } from '../panes/page-state';
import { DevicePage } from '../tavrino/device-views/device-page';
import { DimmerOnOffDetailSkeletonComponent } from '../tavrino/device-views/dimmer/dimmer-on-off-detail-skeleton.component';
import { VALUE_TYPE } from '../tavrino/format/value-type';
import { DetailHeaderComponent } from '../tavrino/frames/detail-header/detail-header.component';
import { isStepMode, tickAngles, topSpeed } from './fan-speed';

/** The page of a fan: a dial for the speed, with a mark for each step, and a turbo button. */
@Component({
  selector: 'vn-ventilation-detail',
  imports: [DetailHeaderComponent, DimmerOnOffDetailSkeletonComponent, TranslatePipe],
  template: `
    <tn-detail-header [partOf]="this" />
    @if (information(); as fan) {
      <!-- If the highest speed is unknown, the dial's maximum is the current speed -->
      @let speed = fan.speed ?? 0;
      <tn-dimmer-on-off-detail-skeleton
        [partOf]="this"
        [borderColor]="(fan.isOn ? borderColor() : borderColorOff()) ?? ''"
        [format]="isStepMode(fan) ? 'NUMBER' : format()"
        [functionSetValue]="functionSetValue()"
        [valueParameter]="valueParameter()"
        [min]="topSpeed(fan) ? 0 : speed"
        [max]="topSpeed(fan) || speed"
        [threshold]="isStepMode(fan) ? 1 : topSpeed(fan) / 10"
      >
        @if (ticks().length) {
          <svg class="step-mode" viewBox="-107 -107 214 214" aria-hidden="true">
            @for (angle of ticks(); track angle) {
              <path d="M0-107v20" [attr.transform]="'rotate(' + angle + ')'" />
            }
          </svg>
        }
        @if (fan['isTurboEnabled']) {
          <button
            type="button"
            class="extra-function-button tn-disc"
            [class]="fan.isTurboOn ? 'buttonOn' : 'buttonOff'"
            [style.--tn-ring]="color()"
            [attr.aria-pressed]="fan.isTurboOn ?? 'mixed'"
            (tap)="toggleTurbo()"
          >
            {{ 'TURBO' | translate }}
          </button>
        }
      </tn-dimmer-on-off-detail-skeleton>
    }
  `,
  styles: `
    /* Leaves room for the turbo button. */
    :host {
      --tn-dial-limit: clamp(20rem, 100cqh - 34rem, 50dvh);
    }

    svg {
      width: 100%;
      stroke: var(--tn-text-soft);
      stroke-width: 2;
    }

    button {
      width: 8rem;
      height: 8rem;
      font-weight: 600;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class VentilationDetailComponent extends DevicePage {
  /** Colour of the dial while the fan is running. */
  readonly borderColor = input<string>();
  /** Format of the speed for fans without steps. */
  readonly format = input<VALUE_TYPE>();
  readonly functionSetValue = input<string>();

  /**
   * Angular templates reach the members of the class but not the imports of the module, so the
   * helpers are repeated as fields.
   */
  protected readonly isStepMode = isStepMode;
  protected readonly topSpeed = topSpeed;
  /**
   * The empty object stands in while there is no information, so that tickAngles gets an object in
   * that case too.
   */
  protected readonly ticks = computed(() => tickAngles(this.information() ?? {}));

  constructor() {
    super();
    const page = inject(PageState, { optional: true });
    // Logs one entry for each tick, and again when the ticks change or the page is shown. While
    // the page is hidden, the effect returns before it reads ticks(), so new ticks don't trigger
    // it until shown() changes. Without a PageState, the comparison with false fails and logging
    // goes on. The untracked call keeps signals that log() may read from becoming triggers.
    effect(() => {
      if (page?.shown() === false) return;
      this.ticks().forEach(() => untracked(() => this.log('setStepsPosition', 'detail view')));
    });
  }

  protected toggleTurbo(): void {
    // An unknown turbo state counts as off, so the first tap then sends turboOn.
    void this.send(this.information()?.isTurboOn ? 'turboOff' : 'turboOn', 'detail view');
  }
}
