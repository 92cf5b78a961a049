/*
 * Presets the round button with a cross, a small size and a translated label. It closes nothing
 * itself: the parent has to react to `action`.
 */
import { ChangeDetectionStrategy, Component, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { RoundButtonComponent } from './round-button.component';

/** The cross in a title bar. */
@Component({
  selector: 'tn-close-button',
  imports: [RoundButtonComponent, TranslatePipe],
  template: `
    <tn-round-button
      icon="tn-icon-interface-close icon-color-grey"
      size="small"
      color="transparent"
      [label]="'CLOSE' | translate"
      (action)="action.emit()"
    />
  `,
  host: { class: 'tn-nav' },
  styles: ':host { display: flex; flex: none }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CloseButtonComponent {
  /**
   * Carries no value; the event from the round button is dropped.
   */
  readonly action = output();
}
