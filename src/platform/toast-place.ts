import { Subscription, timer } from 'rxjs';

/** With the gap below it, in rem. */
const HEIGHT = 11;
/** What scrolls can be pulled from under a toast. */
const CONTROLS =
  ':is(a, button, input, select, textarea, [role="slider"]):not(.tn-scroll *, ion-toast *)';

/**
 * Holds a toast above the controls at the lower edge of the screen, such as "Next", for as long as it
 * is shown: the page may change under it.
 */
export function keepOffControls(toast: HTMLElement): Subscription {
  return timer(0, 250).subscribe(() => toast.style.setProperty('--lift', `${findRoom()}px`));
}

/** The lowest place that is free, as its distance from the screen's edge; the edge itself if there is none. */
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

/** Not on a covered page, nor under a dialog. */
function isInView(control: Element): boolean {
  const { x, y, width, height } = control.getBoundingClientRect();
  const there = document.elementsFromPoint(x + width / 2, y + height / 2);
  const top = there.find((element) => !element.closest('ion-toast'));
  return !!top && (control.contains(top) || top.contains(control));
}
