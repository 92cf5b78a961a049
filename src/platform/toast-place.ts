import { Subscription, timer } from 'rxjs';

/** Height of a toast with the gap below, in rem. */
const HEIGHT = 11;
/** Scrolling content may be covered, since the user can scroll it. */
const CONTROLS =
  ':is(a, button, input, select, textarea, [role="slider"]):not(.tn-scroll *, ion-toast *)';

/**
 * Positions a toast above the controls at the lower edge of the screen, such as "Next". Updated while it is shown,
 * since the page may change.
 */
export function keepOffControls(toast: HTMLElement): Subscription {
  return timer(0, 250).subscribe(() => toast.style.setProperty('--lift', `${findRoom()}px`));
}

/** The lowest free position, as the distance from the lower edge of the screen; 0 if there is none. */
function findRoom(): number {
  const height = HEIGHT * parseFloat(getComputedStyle(document.documentElement).fontSize);
  const controls = [...document.querySelectorAll(CONTROLS)]
    .filter(isInView)
    .map((control) => control.getBoundingClientRect())
    .map(({ top, bottom }) => ({ from: innerHeight - bottom, to: innerHeight - top }));
  const isFree = (lift: number) =>
    lift + height <= innerHeight &&
    controls.every(({ from, to }) => to <= lift || from >= lift + height);
  return [0, ...controls.map(({ to }) => to)].sort((a, b) => a - b).find(isFree) ?? 0;
}

/** Whether a control is visible: not on a covered page, nor below a dialog. */
function isInView(control: Element): boolean {
  const { x, y, width, height } = control.getBoundingClientRect();
  const there = document.elementsFromPoint(x + width / 2, y + height / 2);
  const top = there.find((element) => !element.closest('ion-toast'));
  return !!top && (control.contains(top) || top.contains(control));
}
