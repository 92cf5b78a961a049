/*
 * Tests dragging and moving rows by key through real components. The host applies each emitted
 * move to its signal, so the order of the names shows what the directive has emitted. Layout and
 * pointer capture are replaced on the elements, since the drag measures the rows when it starts.
 */
import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { provideGestures } from '../../gestures/provide-gestures';
import { ReorderItemComponent } from './reorder-item.component';
import { ReorderListDirective, moved } from './reorder-list.directive';

@Component({
  imports: [ReorderItemComponent, ReorderListDirective],
  template: `
    <div tnReorderList (reorder)="names.set(moved(names(), $event))">
      @for (name of names(); track name) {
        <tn-reorder-item />
      }
    </div>
  `,
})
class ListComponent {
  readonly names = signal([...'abcd']);
  /**
   * A template reaches only members of its class, hence this field for the imported function.
   */
  readonly moved = moved;
}

/** Rows of 100 px; the handle is that of the second. */
function show() {
  TestBed.configureTestingModule({ providers: [provideGestures(), provideTranslateService()] });
  const fixture = TestBed.createComponent(ListComponent);
  fixture.detectChanges();
  const rows: HTMLElement[] = [...fixture.nativeElement.querySelectorAll('tn-reorder-item')];
  for (const [at, row] of rows.entries()) {
    row.getBoundingClientRect = () => new DOMRect(0, at * 100, 300, 100);
  }
  const handle = rows[1].querySelector('.handle')!;
  // No active pointer stands behind the synthetic events, so the browser's own method can't
  // capture one.
  handle.setPointerCapture = () => {};
  const point = (type: string, clientY: number) =>
    handle.dispatchEvent(new PointerEvent(`pointer${type}`, { clientY, bubbles: true }));
  return { fixture, handle, point, names: fixture.componentInstance.names };
}

describe('A list to put in order', () => {
  // The second row spans 100 to 200. Pulled by 60, its bottom reaches 260 and passes the third
  // row's middle at 250, so they swap; pulled by 40, it reaches only 240. Pulls beyond the list
  // are limited to its ends.
  it.each([
    [190, 'up', 'abcd'],
    [210, 'up', 'acbd'],
    [900, 'up', 'acdb'],
    [0, 'up', 'bacd'],
    [900, 'cancel', 'abcd'],
  ])('takes a drag from 150 to %i that ends with %s as %s', (to, end, order) => {
    const { point, names } = show();
    point('down', 150);
    // The drop uses the height of the last move, not that of the release.
    point('move', to);
    point(end, to);
    expect(names().join('')).toBe(order);
  });

  // Without the comparison of rows on release, the move from 1 to 2 would turn `bcd` into `bdc`.
  it('moves nothing when its rows have changed under the finger', () => {
    const { fixture, point, names } = show();
    point('down', 150);
    point('move', 210);
    names.set([...'bcd']);
    fixture.detectChanges();
    point('up', 210);
    expect(names().join('')).toBe('bcd');
  });

  it('moves a row by key, up to its end', () => {
    const { fixture, handle, names } = show();
    // The second press finds no row at index -1, so nothing is emitted.
    for (const order of ['bacd', 'bacd']) {
      handle.dispatchEvent(new KeyboardEvent('keydown', { key: 'ArrowUp' }));
      fixture.detectChanges();
      expect(names().join('')).toBe(order);
    }
  });
});
