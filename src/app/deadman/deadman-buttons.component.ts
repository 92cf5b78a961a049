import {
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  effect,
  inject,
  input,
  signal,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { fromEvent } from 'rxjs';
import { AppVisibility } from '../../platform/app-visibility';
import { PageState } from '../panes/page-state';
import { DeviceView } from '../tavrino/device-views/device-view';
import { MultilineDirective } from '../tavrino/format/multiline.directive';
import { Direction, Drive } from './drive';

/** Movements of fewer pixels don't end the hold. */
const STILL = 10;
/** For this many milliseconds after a scroll event, a touch is meant to stop the scrolling page. */
const SCROLL_TIME = 100;

/** Whether the pointer is over the button. Needed since touch events always go to the first element. */
function isOver(button: HTMLElement, { clientX, clientY }: PointerEvent): boolean {
  const { x, y, width, height } = button.getBoundingClientRect();
  return Math.hypot(clientX - x - width / 2, clientY - y - height / 2) <= width / 2 + STILL;
}

/** The two buttons of a drive that runs only while one of them is held. It is stopped however the hold ends. */
@Component({
  selector: 'dm-deadman-buttons',
  imports: [MultilineDirective, TranslatePipe],
  template: `
    @for (button of buttons; track button) {
      @let label = information()?.[button.field];
      <button
        type="button"
        class="genericItemButton tn-disc"
        [class.active]="held() === button.direction"
        [class.unknown]="information()?.isStable === false"
        [style.--tn-ring]="color()"
        [attr.aria-label]="label || (button.name | translate)"
        [attr.aria-description]="'DEADMAN.HOLD' | translate"
        (pointerdown)="grip($event, button.direction)"
        (keydown)="pushKey($event, button.direction)"
        (press)="$event.stopPropagation()"
        (contextmenu)="$event.preventDefault()"
      >
        <i [class]="button.icon"></i>
        <span tnMultiline="2">{{ label }}</span>
      </button>
    }
  `,
  styleUrl: './deadman-buttons.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DeadmanButtonsComponent extends DeviceView {
  /** How long a button is held before the drive starts, in milliseconds. */
  readonly delay = input(400);

  protected readonly buttons = [
    {
      direction: 'up',
      field: 'customLabelOn',
      name: 'DEADMAN.UP',
      icon: 'tn-icon-interface-arrow-up',
    },
    {
      direction: 'down',
      field: 'customLabelOff',
      name: 'DEADMAN.DOWN',
      icon: 'tn-icon-interface-arrow-down',
    },
  ] as const;
  protected readonly held = signal<Direction | undefined>(undefined);

  private lastScroll = -SCROLL_TIME;
  private drive?: Drive;
  private waiting?: ReturnType<typeof setTimeout>;
  /** Removes the listeners when the hold ends. */
  private hold?: AbortController;

  constructor() {
    super();
    const page = inject(PageState, { optional: true });
    effect(() => page?.shown() === false && this.stop());
    inject(AppVisibility)
      .visible$.pipe(takeUntilDestroyed())
      .subscribe(() => this.stop());
    inject(DestroyRef).onDestroy(() => this.stop());
    fromEvent(window, 'scroll', { capture: true, passive: true })
      .pipe(takeUntilDestroyed())
      .subscribe(({ timeStamp }) => (this.lastScroll = timeStamp));
  }

  protected grip(start: PointerEvent, direction: Direction): void {
    if (start.button !== 0 || start.timeStamp - this.lastScroll < SCROLL_TIME) return;
    const button = start.currentTarget as HTMLElement;
    const signal = this.begin(direction);
    const follow = (now: PointerEvent) => {
      if (now.pointerId !== start.pointerId) return;
      const way = Math.hypot(now.clientX - start.clientX, now.clientY - start.clientY);
      // While another mouse button is pressed, releasing the first one only sends a `pointermove`
      const isLetGo = now.pointerType === 'mouse' && !(now.buttons & 1);
      if (isLetGo || !isOver(button, now) || (this.waiting && way > STILL)) this.stop();
    };
    window.addEventListener('pointermove', follow, { signal, capture: true });
    button.addEventListener('pointerleave', () => this.stop(), { signal });
  }

  protected pushKey(event: KeyboardEvent, direction: Direction): void {
    if (event.key !== ' ' && event.key !== 'Enter') return;
    event.preventDefault();
    if (event.repeat) return;
    const signal = this.begin(direction);
    event.currentTarget!.addEventListener('blur', () => this.stop(), { signal });
  }

  private begin(direction: Direction): AbortSignal {
    // With a delay before the start, a second finger ends the first hold
    if (this.delay()) this.stop();
    const { signal } = (this.hold ??= new AbortController());
    for (const end of ['pointerup', 'pointercancel', 'keyup', 'pagehide']) {
      window.addEventListener(end, () => this.stop(), { signal, capture: true });
    }
    window.addEventListener('blur', () => this.stop(), { signal });

    const start = () => {
      this.waiting = undefined;
      (this.drive ??= new Drive(this.device())).start(direction);
    };
    this.held.set(direction);
    if (this.delay()) this.waiting = setTimeout(start, this.delay());
    else start();
    return signal;
  }

  private stop(): void {
    clearTimeout(this.waiting);
    this.hold?.abort();
    this.hold = this.waiting = undefined;
    this.drive?.stop();
    this.held.set(undefined);
  }
}
