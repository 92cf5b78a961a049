/*
 * Checks which gestures the plugin recognises from raw pointer, mouse and keyboard events. A small
 * test component binds the gesture events and records them as short strings, which the tests
 * compare with the expected list. Fake timers stand in for the time a finger stays down, so
 * holding and swiping need no real waiting. Other tests look at side effects: swallowed events,
 * blocked key repeats and lost focus.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideGestures } from './provide-gestures';
import { Gesture } from './gesture-plugin';

/**
 * The frame and the button inside it both listen for a press, which shows that gestures bubble.
 * The icon lies outside the frame and listens only for taps, so nobody there waits for a press.
 */
@Component({
  template: `
    <input />
    <div class="frame" (press)="note('frame', $event)">
      <button
        (tap)="note('button', $event)"
        (press)="note('button', $event)"
        (swipeLeft)="note('button', $event)"
        (swipeDown)="note('button', $event)"
        (pinchend)="note('button', $event)"
      >
        Lamp
      </button>
    </div>
    <i (tap)="note('icon', $event)"></i>
    <textarea></textarea>
    <button class="plus" data-repeats>+</button>
  `,
})
class GestureComponent {
  readonly gestures: string[] = [];

  /**
   * A gesture without a scale leaves no gap in the text, because empty parts are filtered out:
   * 'button tap', but 'button pinchend 2.5'.
   */
  note(view: string, { type, scale }: Gesture): void {
    this.gestures.push([view, type, scale].filter(Boolean).join(' '));
  }
}

describe('GesturePlugin', () => {
  let gestures: string[];
  let page: HTMLElement;

  beforeEach(() => {
    vi.useFakeTimers();
    TestBed.configureTestingModule({ providers: [provideGestures()] });
    const fixture = TestBed.createComponent(GestureComponent);
    fixture.detectChanges();
    // This is the component's own array, so later gestures appear in it without reading it again.
    gestures = fixture.componentInstance.gestures;
    page = fixture.nativeElement;
  });
  afterEach(() => vi.useRealTimers());

  /** One finger or the mouse moves on an element and is lifted after the given time. */
  function touch(selector: string, clientX: number, clientY: number, time: number): void {
    const element = page.querySelector(selector)!;
    const send = (type: string, place = {}) =>
      element.dispatchEvent(new PointerEvent(type, { bubbles: true, isPrimary: true, ...place }));
    // The press starts at 0, 0, since no place is given, so the coordinates passed in are also the
    // distance moved.
    send('pointerdown');
    send('pointermove', { clientX, clientY });
    vi.advanceTimersByTime(time);
    send('pointerup', { clientX, clientY });
    // Browsers send a click after the pointer is lifted. A detail of 1 marks it as a pointer's
    // click, in contrast to one from the keyboard.
    element.dispatchEvent(new MouseEvent('click', { bubbles: true, detail: 1 }));
  }

  it.each<[string, string, number, number, number, string[]]>([
    ['a short touch', 'button', 3, 3, 390, ['button tap']],
    ['a held finger', 'button', 3, 3, 410, ['button press', 'frame press']],
    ['a long touch where nobody waits for one', 'i', 0, 0, 900, ['icon tap']],
    ['a drift', 'button', 11, 0, 900, []],
    ['a slow drag', 'button', 0, 80, 900, []],
    ['a swipe to the left', 'button', -80, 10, 100, ['button swipeleft']],
    ['a swipe down', 'button', 5, 80, 100, ['button swipedown']],
  ])('knows %s', (_, selector, x, y, time, expected) => {
    // The times of 390 and 410 ms enclose the limit between a tap and a press. A movement of 3
    // pixels still counts as holding still, one of 11 doesn't; 80 pixels are a swipe in 100 ms but
    // nothing in 900 ms.
    touch(selector, x, y, time);
    expect(gestures).toEqual(expected);
  });

  it('measures a pinch', () => {
    const send = (type: string, pointerId: number, clientX: number) =>
      page
        .querySelector('button')!
        .dispatchEvent(
          new PointerEvent(type, { bubbles: true, isPrimary: pointerId === 1, pointerId, clientX }),
        );
    // The fingers start 100 pixels apart and end 250 apart, so the scale is 250 / 100 = 2.5.
    send('pointerdown', 1, 0);
    send('pointerdown', 2, 100);
    send('pointermove', 2, 250);
    send('pointerup', 2, 250);
    // The first finger is still down. Waiting shows that it doesn't become a long press after the
    // pinch.
    vi.advanceTimersByTime(1000);
    expect(gestures).toEqual(['button pinchend 2.5']);
  });

  it('ignores a mouse button that was pressed on another element', () => {
    const lift = vi.fn();
    const button = page.querySelector('button')!;
    button.addEventListener('pointerup', lift);
    const send = (element: Element, type: string) =>
      element.dispatchEvent(new PointerEvent(type, { bubbles: true, isPrimary: true }));
    send(page.querySelector('i')!, 'pointerdown');
    // The button's own listener must not see this lift, as the press began on the icon. The second
    // pair of events shows that a complete press on the button still gets through.
    send(button, 'pointerup');
    expect(lift).not.toHaveBeenCalled();

    send(button, 'pointerdown');
    send(button, 'pointerup');
    expect(lift).toHaveBeenCalledOnce();
  });

  it('works by keyboard, also after a drag', () => {
    // Moves too far for a tap and takes too long for a swipe, so it adds nothing, not even through
    // the click that follows it.
    touch('button', 50, 0, 900);
    const button = page.querySelector('button')!;
    // A click made by script has a detail of 0, like one from the keyboard, and must count as a
    // tap even right after a drag.
    button.click();
    button.focus();
    const askForMenu = (button: number) =>
      page
        .querySelector('.frame')! // as in Safari; in other browsers the event's target has the focus
        .dispatchEvent(new MouseEvent('contextmenu', { bubbles: true, button }));
    // The key has to come before the menu event, because the event's button alone can't tell a
    // keyboard from a mouse. The press then starts at the focused button and bubbles to the frame.
    button.dispatchEvent(new KeyboardEvent('keydown', { bubbles: true, key: 'ContextMenu' }));
    askForMenu(0); // `button` is 0 in Firefox, -1 or 2 in other browsers
    expect(gestures).toEqual(['button tap', 'button press', 'frame press']);

    // The same menu event after a right mouse button adds no gesture, so the list stays at three.
    button.dispatchEvent(new PointerEvent('pointerdown', { bubbles: true, button: 2 }));
    askForMenu(2);
    expect(gestures).toHaveLength(3);
  });

  it.each([
    ['button', 'Enter', 'once'],
    ['input', 'Enter', 'once'],
    ['input', ' ', 'again and again'],
    ['textarea', 'Enter', 'again and again'],
    ['.plus', 'Enter', 'again and again'],
  ])('lets a held key act on %s (%s) %s', (selector, key, expected) => {
    const push = (repeat: boolean) =>
      page
        .querySelector(selector)!
        .dispatchEvent(
          new KeyboardEvent('keydown', { key, repeat, bubbles: true, cancelable: true }),
        );
    // dispatchEvent returns false once a listener has prevented the default. The first keydown has
    // to pass everywhere; the repeated one is blocked except where typing or data-repeats needs
    // it.
    expect([push(false), push(true)]).toEqual([true, expected !== 'once']);
  });

  it('takes the focus away from an input', () => {
    const input = page.querySelector('input')!;
    input.focus();
    // Script events don't move the focus by themselves, so it is the plugin that has to take it
    // from the input.
    touch('i', 0, 0, 100);
    expect(document.activeElement).not.toBe(input);
  });
});
