/*
 * Checks the icon chosen for each state of a sequence, and then two dashboard widgets against a
 * simulated box. The show() helper connects a TestBox, fixes the date, logs in, creates the view
 * with its widget input and returns the element with a settle function. The tests call settle
 * after each tap, since the answer of the box arrives later and the view is redrawn by hand.
 */
import { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideViews } from '../../../testing/provide-views';
import { setInputs } from '../../../testing/set-inputs';
import { TestBox, connectTo, wait } from '../../../testing/test-box';
import { NextSequencesWidgetComponent } from './next-sequences-widget.component';
import { sequenceIcon } from './sequence-state';
import { SequenceWidgetComponent } from './sequence-widget.component';

const ID = 'fim:automation:Sequence:good-night';

describe('the views of sequences', () => {
  // Validity comes before running: the fourth row has no isValid, so RUNNING doesn't lead to
  // stopIcon. Triggers count only while the sequence is enabled, so the last row gives
  // disabledIcon instead of disabledAutoIcon.
  it.each([
    [{ isValid: true, enabled: true, triggers: [{}] }, 'playOffTriggerIcon'],
    [{ isValid: true, enabled: true, triggers: [] }, 'playOffIcon'],
    [{ isValid: true, status: 'RUNNING' }, 'stopIcon'],
    [{ status: 'RUNNING', enabled: true, triggers: [{}] }, 'disabledAutoIcon'],
    [{ isValid: false, enabled: false, triggers: [{}] }, 'disabledIcon'],
  ])('draw %j as %s', (information, icon) => {
    expect(sequenceIcon(information)).toBe(icon);
  });

  async function show(box: TestBox, view: Type<unknown>, widget: object) {
    TestBed.configureTestingModule({
      providers: [provideViews()],
    });
    connectTo(box);
    vi.setSystemTime(new Date('2025-03-03T07:00:00')); // the morning shutters open at this very moment
    await box.login();
    const fixture = TestBed.createComponent(view);
    setInputs(fixture, { widget });
    const settle = async () => {
      await wait(600);
      fixture.detectChanges();
    };
    await settle();
    await settle();
    return { element: fixture.nativeElement as HTMLElement, settle };
  }

  it('start and stop a sequence, and leave the switch where it was when the box refuses', async () => {
    const box = new TestBox();
    const { element, settle } = await show(box, SequenceWidgetComponent, {
      type: 'VESTROBE_WIDGET',
      deviceId: ID,
    });
    // The order is that of the widget's template: the switch comes before the item.
    const [toggle, tile] = element.querySelectorAll('button');
    const tap = (button: HTMLElement) => (button.click(), settle());

    await tap(tile);
    expect(box.home.get(ID).properties['status']).toBe('RUNNING');
    await tap(tile);
    expect(box.home.get(ID).properties['status']).toBe('IDLE');

    // The fault is used up by one request, so the first tap leaves the switch on and the second
    // turns it off.
    box.faults.add({ path: 'properties/enabled', status: 500, times: 1 });
    await tap(toggle);
    expect(toggle.getAttribute('aria-checked')).toBe('true');
    await tap(toggle);
    expect(toggle.getAttribute('aria-checked')).toBe('false');
  });

  it('list only the runs that are still to come today', async () => {
    const { element } = await show(new TestBox(), NextSequencesWidgetComponent, {
      type: 'NEXT_SEQUENCES_WIDGET',
    });
    const rows = [...element.querySelectorAll('li')].map(({ textContent }) =>
      textContent.replace(/\s+/g, ' ').trim(),
    );
    expect(rows).toEqual(['Good night 23:15']);
  });
});
