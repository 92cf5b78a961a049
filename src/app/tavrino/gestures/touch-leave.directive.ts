import { Directive, output } from '@angular/core';

/** Tells when a finger that went down on the element slides onto another one. */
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

  /** Goes on to be called while the finger is elsewhere. */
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
