import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { DeviceView } from '../tavrino/device-views/device-view';
import { ValueInputComponent } from '../tavrino/values/value-input.component';
import { ValueDraft } from './value-draft';

/** The control for entering the value in a device's widget, which loads it later, as it brings the pickers. */
@Component({
  selector: 'gd-draft-input',
  imports: [ValueInputComponent],
  template: `
    <tn-value-input
      [valueType]="information()?.valueType"
      [regex]="information()?.regex"
      [color]="borderColorOn()"
      [(value)]="draft().writeValue"
      (enter)="draft().send()"
    />
  `,
  styles: 'tn-value-input { justify-content: flex-start }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DraftInputComponent extends DeviceView {
  readonly draft = input.required<ValueDraft>();
}
