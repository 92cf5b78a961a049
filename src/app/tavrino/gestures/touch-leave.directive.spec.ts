/*
 * Plays touch sequences on a button and checks the count its `touchleave` listener keeps. The stub
 * and the helper share `under`, which decides what the directive finds below the finger.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { TouchLeaveDirective } from './touch-leave.directive';

@Component({
  imports: [TouchLeaveDirective],
  template: `<button (touchleave)="count = count + 1">Up</button>`,
})
class HoldComponent {
  count = 0;
}

it('tells once for each touch that the finger has left the button', () => {
  const fixture = TestBed.createComponent(HoldComponent);
  fixture.detectChanges();
  const button: HTMLElement = fixture.nativeElement.querySelector('button');
  let under = button;
  // The directive looks up the element by position, so replacing the lookup makes the coordinates
  // irrelevant.
  document.elementFromPoint = () => under;
  const touch = (type: string, element: HTMLElement) => {
    under = element;
    const event = new Event(type, { cancelable: true });
    button.dispatchEvent(Object.assign(event, { touches: [{ clientX: 1, clientY: 1 }] }));
    expect(event.defaultPrevented).toBe(true);
    return fixture.componentInstance.count;
  };

  expect(touch('touchstart', button)).toBe(0);
  expect(touch('touchmove', button)).toBe(0);
  expect(touch('touchmove', document.body)).toBe(1);
  // Returning doesn't count: leaving cleared the remembered element, and only a new `touchstart`
  // sets it again.
  expect(touch('touchmove', button)).toBe(1);

  touch('touchstart', button);
  expect(touch('touchmove', document.body)).toBe(2);
});
