/*
 * Presets the round button with a bin, a small size and a translated label. It neither asks for
 * confirmation nor deletes: that is up to the parent.
 */
import { ChangeDetectionStrategy, Component, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { RoundButtonComponent } from './round-button.component';

/** The bin in a title bar. */
@Component({
  selector: 'tn-delete-button',
  imports: [RoundButtonComponent, TranslatePipe],
  template: `
    <tn-round-button
      icon="tn-icon-interface-delete icon-color-grey"
      size="small"
      color="transparent"
      [label]="'DELETE' | translate"
      (action)="action.emit()"
    />
  `,
  styles: ':host { display: flex; flex: none }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DeleteButtonComponent {
  /**
   * Carries no value; the event from the round button is dropped.
   */
  readonly action = output();
}
