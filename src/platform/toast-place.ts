import { Subscription, timer } from 'rxjs';

/** Height of a toast with the gap below, in rem. */
const HEIGHT = 11;
/** Scrolling content may be covered, since the user can scroll it. */
const CONTROLS =
  ':is(a, button, input, select, textarea, [role="slider"]):not(.tn-scroll *, ion-toast *)';

/**
 * Positions a toast above the controls at the lower edge of the screen, such as "Next", and above other toasts.
 * Updated while it is shown, since the page may change.
 */
export function keepOffControls(toast: HTMLIonToastElement): Subscription {
  return timer(0, 250).subscribe(() => toast.style.setProperty('--lift', `${findRoom(toast)}px`));
}

/** The lowest free position, as the distance from the lower edge of the screen; 0 if there is none. */
function findRoom(toast: HTMLIonToastElement): number {
  const height = HEIGHT * parseFloat(getComputedStyle(document.documentElement).fontSize);
  const controls = [...document.querySelectorAll(CONTROLS)]
    .filter(isInView)
    .map((control) => control.getBoundingClientRect())
    .map(({ top, bottom }) => ({ from: innerHeight - bottom, to: innerHeight - top }));
  const toasts = [...document.querySelectorAll('ion-toast')];
  const olderToasts = toasts
    .slice(0, toasts.indexOf(toast))
    .filter(({ message }) => message !== toast.message) // which is about to disappear
    .map(({ style }) => parseFloat(style.getPropertyValue('--lift')) || 0)
    .map((from) => ({ from, to: from + height }));
  const taken = [...controls, ...olderToasts];
  const isFree = (lift: number) =>
    lift + height <= innerHeight &&
    taken.every(({ from, to }) => to <= lift || from >= lift + height);
  return [0, ...taken.map(({ to }) => to)].sort((a, b) => a - b).find(isFree) ?? 0;
}

/** Whether a control is visible: not on a covered page, nor below a dialog. */
function isInView(control: Element): boolean {
  const { x, y, width, height } = control.getBoundingClientRect();
  const there = document.elementsFromPoint(x + width / 2, y + height / 2);
  const top = there.find((element) => !element.closest('ion-toast'));
  return !!top && (control.contains(top) || top.contains(control));
}
