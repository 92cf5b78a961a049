import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';

/** The row for choosing an option. Choosing it again emits nothing, so that its value is kept. */
@Component({
  selector: 'das-device-action-head',
  template: `
    @let isChosen = model() === value();
    <button
      type="button"
      class="tn-row"
      role="radio"
      [attr.name]="name()"
      [attr.aria-checked]="isChosen"
      (click)="isChosen || modelChange.emit(value())"
    >
      <span class="tn-row-text">{{ label() }}</span>
    </button>
  `,
  styles: ':host { display: block }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DeviceActionHeadComponent {
  readonly label = input('');
  readonly name = input<string>();
  readonly value = input('');
  readonly model = input<string | null>();
  readonly modelChange = output<string>();
}
