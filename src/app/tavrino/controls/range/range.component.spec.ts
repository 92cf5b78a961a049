import { TestBed } from '@angular/core/testing';
import { setInputs } from '../../../../testing/set-inputs';
import { provideGestures } from '../../gestures/provide-gestures';
import { RangeComponent } from './range.component';

describe('The slider', () => {
  it('reports what the user does, and no value that it is given', () => {
    TestBed.configureTestingModule({ providers: [provideGestures()] });
    const fixture = TestBed.createComponent(RangeComponent);
    const reported: number[] = [];
    fixture.componentInstance.modelChange.subscribe((value) => reported.push(value));
    const slider = fixture.nativeElement.querySelector('ion-range');
    // The control tells of every change, whoever made it
    const tell = (value?: number) =>
      slider.dispatchEvent(new CustomEvent('ionInput', { detail: { value } }));

    setInputs(fixture, { model: '30' });
    tell(30);
    expect(reported).toEqual([]);

    for (const value of [40, 40, 30]) tell(value);
    expect(reported).toEqual([40, 30]);

    setInputs(fixture, { model: null });
    tell(undefined);
    expect(reported).toEqual([40, 30]);
  });
});
