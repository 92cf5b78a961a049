import { Directive, output } from '@angular/core';

/** Emits when a finger moves from this element to another one. */
@Directive({
  selector: '[touchleave]',
  host: { '(touchstart)': 'remember($event)', '(touchmove)': 'follow($event)' },
})
export class TouchLeaveDirective {
  readonly touchleave = output<TouchEvent>();
  private start: Element | null = null;

  protected remember(event: TouchEvent): void {
    event.preventDefault();
    this.start = elementUnder(event);
  }

  /** Touch events keep going to the element where the touch began, so the position has to be checked. */
  protected follow(event: TouchEvent): void {
    event.preventDefault();
    if (!this.start || elementUnder(event) === this.start) return;
    this.start = null;
    this.touchleave.emit(event);
  }
}

function elementUnder({ touches: [finger] }: TouchEvent): Element | null {
  return document.elementFromPoint(finger.clientX, finger.clientY);
}
