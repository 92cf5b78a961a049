import {
  Directive,
  ElementRef,
  Injector,
  OnDestroy,
  afterNextRender,
  inject,
  output,
} from '@angular/core';

/** A row's old and new index. */
export interface Move {
  from: number;
  to: number;
}

/** A copy of the entries in their new order. */
export function moved<T>(entries: readonly T[], { from, to }: Move): T[] {
  const result = [...entries];
  result.splice(to, 0, ...result.splice(from, 1));
  return result;
}

/** The list scrolls while a row is dragged within this many pixels of its top or bottom. */
const EDGE = 60;
const SCROLL_STEP = 8;

/**
 * A list whose rows can be dragged. Each child is or contains a `tn-reorder-item`. The directive only emits the
 * move: the parent component has to change the order of its data.
 */
@Directive({ selector: '[tnReorderList]' })
export class ReorderListDirective implements OnDestroy {
  readonly reorder = output<Move>();

  private readonly list: HTMLElement = inject(ElementRef).nativeElement;
  private stopDrag?: () => void;

  constructor(private readonly injector: Injector) {}

  ngOnDestroy(): void {
    this.stopDrag?.();
  }

  moveByKey(event: Event, by: 1 | -1): void {
    event.preventDefault();
    const handle = event.currentTarget as HTMLElement;
    const from = this.rows().findIndex((row) => row.contains(handle));
    if (!this.rows()[from + by]) return;
    this.reorder.emit({ from, to: from + by });
    // Moving an element in the DOM takes the focus from it
    afterNextRender(() => handle.focus(), { injector: this.injector });
  }

  drag(start: PointerEvent): void {
    if (start.button !== 0 || this.stopDrag) return;
    const handle = start.currentTarget as HTMLElement;
    const rows = this.rows();
    const from = rows.findIndex((row) => row.contains(handle));
    const places = rows.map((row) => row.getBoundingClientRect());
    const listTop = this.list.getBoundingClientRect().top - this.list.scrollTop;
    let pointerY = start.clientY;
    const arrange = () => {
      const scrolled = listTop - this.list.getBoundingClientRect().top + this.list.scrollTop;
      return shiftRows(rows, places, from, pointerY - start.clientY + scrolled);
    };

    const scroller = scrollerOf(this.list);
    let frame = 0;
    const draw = () => {
      if (scroller && pointerY !== start.clientY) scrollAtEdge(scroller, pointerY);
      arrange();
      frame = requestAnimationFrame(draw);
    };

    const listening = new AbortController();
    const stop = () => {
      listening.abort();
      cancelAnimationFrame(frame);
      for (const { style } of rows) style.translate = style.transition = '';
      rows[from].classList.remove('tn-lifted');
      this.stopDrag = undefined;
    };
    const on = (type: `pointer${'move' | 'up' | 'cancel'}`, react: (y: number) => void) =>
      document.addEventListener(
        type,
        ({ pointerId, clientY }) => pointerId === start.pointerId && react(clientY),
        { capture: true, signal: listening.signal },
      );
    on('pointermove', (y) => (pointerY = y));
    on('pointercancel', stop);
    on('pointerup', () => {
      const to = arrange();
      stop();
      // If the list has changed during the drag, the indexes no longer belong to the same entries
      const now = this.rows();
      const isSame = now.length === rows.length && now.every((row, at) => row === rows[at]);
      if (to !== from && isSame) this.reorder.emit({ from, to });
    });

    this.stopDrag = stop;
    handle.setPointerCapture(start.pointerId);
    for (const row of rows) row.style.transition = row === rows[from] ? 'none' : 'translate 0.15s';
    rows[from].classList.add('tn-lifted');
    draw();
  }

  private rows(): HTMLElement[] {
    return [...this.list.children] as HTMLElement[];
  }
}

/** Moves the dragged row by `pulled` pixels and the others out of its way. Returns its new index. */
function shiftRows(rows: HTMLElement[], places: DOMRect[], from: number, pulled: number): number {
  const { top, bottom, height } = places[from];
  const way = Math.min(Math.max(pulled, places[0].top - top), places.at(-1)!.bottom - bottom);
  let to = from;
  for (const [index, row] of rows.entries()) {
    const middle = places[index].top + places[index].height / 2;
    const goesUp = index > from && bottom + way > middle;
    const goesDown = index < from && top + way < middle;
    const passed = Number(goesUp) - Number(goesDown);
    row.style.translate = `0 ${index === from ? way : -passed * height}px`;
    to += passed;
  }
  return to;
}

function scrollerOf(element: HTMLElement | null): HTMLElement | null {
  if (!element) return null;
  const scrolls =
    /auto|scroll/.test(getComputedStyle(element).overflowY) &&
    element.scrollHeight > element.clientHeight;
  return scrolls ? element : scrollerOf(element.parentElement);
}

function scrollAtEdge(scroller: HTMLElement, y: number): void {
  const { top, bottom } = scroller.getBoundingClientRect();
  if (y < top + EDGE) scroller.scrollTop -= SCROLL_STEP;
  else if (y > bottom - EDGE) scroller.scrollTop += SCROLL_STEP;
}
