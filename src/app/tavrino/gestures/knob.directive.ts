import { Directive, ElementRef, inject, input, output } from '@angular/core';
import { Gesture, STILL, distance } from './gesture-plugin';

/**
 * Handles the pointer for sliders: a drag moves the knob, a tap sets it. Everything else is ignored: a long press,
 * a touch that stops a scrolling page, and one that the browser uses for scrolling.
 */
@Directive({
  selector: '[tnKnob]',
  host: {
    '(pointerdown)': 'touch($event)',
    '(pointermove)': 'follow($event)',
    '(pointerup)': 'lift($event)',
    '(lostpointercapture)': 'lose($event)',
    '(touchmove)': 'keepDrag($event)',
    '(tap)': 'tap($event)',
    // Holding the knob must not count as a long press on the tile or widget around it
    '(press)': '$event.stopPropagation()',
  },
})
export class KnobDirective {
  /** The coordinate along which the knob moves, or none if it moves both ways. */
  readonly tnKnob = input<'clientX' | 'clientY' | ''>('');

  /** Emits during a drag, beginning with the event that started it. */
  readonly knobMove = output<MouseEvent>();
  /** Emits at the end of a drag, and for a tap. */
  readonly knobDrop = output<MouseEvent>();
  /** Emits when the browser or the system cancels a drag. */
  readonly knobCancel = output<void>();

  private readonly element: Element = inject(ElementRef).nativeElement;
  private start?: PointerEvent;
  private isHeld = false;

  protected touch(event: PointerEvent): void {
    if (event.button !== 0 || !event.isPrimary) return;
    this.start = event;
    this.isHeld = false;
    this.element.setPointerCapture(event.pointerId);
  }

  protected follow(event: PointerEvent): void {
    if (event.pointerId !== this.start?.pointerId) return;
    if (!this.isHeld) {
      const { start } = this;
      // A busy browser reports several movements as one, of which the first tells what is meant. Over plain "http:", it
      // doesn't tell them apart
      const movements = event.getCoalescedEvents?.() ?? [];
      const first = movements.find((movement) => distance(start, movement) > STILL) ?? event;
      if (!this.isDragged(start, first)) return;
      this.isHeld = true;
      this.knobMove.emit(this.start);
    }
    this.knobMove.emit(event);
  }

  /**
   * Otherwise Chromium starts an invisible scroll, and the next tap anywhere only stops that. Not written in `host`: a
   * listener that returns false would make Angular prevent all scrolling.
   */
  protected keepDrag(event: TouchEvent): void {
    if (this.isHeld && event.cancelable) event.preventDefault();
  }

  protected lift(event: PointerEvent): void {
    if (event.pointerId !== this.start?.pointerId) return;
    this.start = undefined;
    if (this.isHeld) this.knobDrop.emit(event);
  }

  protected lose(event: PointerEvent): void {
    if (event.pointerId !== this.start?.pointerId) return;
    this.start = undefined;
    if (this.isHeld) this.knobCancel.emit();
  }

  protected tap({ click }: Gesture): void {
    if (click && !this.isHeld) this.knobDrop.emit(click);
  }

  private isDragged(start: PointerEvent, now: PointerEvent): boolean {
    const x = Math.abs(now.clientX - start.clientX);
    const y = Math.abs(now.clientY - start.clientY);
    const ways = { clientX: [x, y], clientY: [y, x], '': [Math.hypot(x, y), 0] };
    const [along, across] = ways[this.tnKnob()];
    if (now.pointerType === 'mouse') return along > 0;
    return along > STILL && along >= across; // otherwise the finger scrolls the page
  }
}
