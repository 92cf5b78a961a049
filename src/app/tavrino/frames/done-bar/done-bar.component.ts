import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { RoundButtonComponent } from '../../controls/round-button/round-button.component';

/** The title bar of an editor that saves each change at once, so it has only a button to close it. */
@Component({
  selector: 'tn-done-bar',
  imports: [RoundButtonComponent, TranslatePipe],
  template: `
    <h1>{{ heading() }}</h1>
    <tn-round-button
      icon="tn-icon-interface-check"
      size="small"
      color="transparent"
      [label]="label() | translate"
      (action)="done.emit()"
    />
  `,
  host: { class: 'tn-title-bar' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DoneBarComponent {
  readonly heading = input<string>();
  /** Translation key of the button's name. */
  readonly label = input.required<string>();
  readonly done = output();
}
