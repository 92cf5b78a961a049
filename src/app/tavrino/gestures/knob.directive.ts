import { Directive, ElementRef, inject, input, output } from '@angular/core';
import { Gesture, STILL } from './gesture-plugin';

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
    // Otherwise Chromium starts an invisible scroll, and the next tap anywhere only stops that
    '(touchmove)': 'isHeld && $event.cancelable && $event.preventDefault()',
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
  protected isHeld = false;

  protected touch(event: PointerEvent): void {
    if (event.button !== 0 || !event.isPrimary) return;
    this.start = event;
    this.isHeld = false;
    this.element.setPointerCapture(event.pointerId);
  }

  protected follow(event: PointerEvent): void {
    if (event.pointerId !== this.start?.pointerId) return;
    if (!this.isHeld) {
      if (!this.isDragged(this.start, event)) return;
      this.isHeld = true;
      this.knobMove.emit(this.start);
    }
    this.knobMove.emit(event);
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
    const [x, y] = [now.clientX - start.clientX, now.clientY - start.clientY];
    const axis = this.tnKnob();
    const along = axis ? Math.abs(now[axis] - start[axis]) : Math.hypot(x, y);
    return along > (now.pointerType === 'mouse' ? 0 : STILL);
  }
}
