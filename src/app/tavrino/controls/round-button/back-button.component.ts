/*
 * Presets the round button with an arrow, a small size and a translated label. It doesn't navigate
 * itself: the parent has to react to `action`.
 */
import { ChangeDetectionStrategy, Component, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { RoundButtonComponent } from './round-button.component';

/** The arrow in a title bar. */
@Component({
  selector: 'tn-back-button',
  imports: [RoundButtonComponent, TranslatePipe],
  template: `
    <tn-round-button
      icon="tn-icon-interface-chevron-left icon-color-grey"
      size="small"
      color="transparent"
      [label]="'BACK' | translate"
      (action)="action.emit()"
    />
  `,
  host: { class: 'tn-nav' },
  styles: ':host { display: flex; flex: none }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BackButtonComponent {
  /**
   * Carries no value; the event from the round button is dropped.
   */
  readonly action = output();
}
