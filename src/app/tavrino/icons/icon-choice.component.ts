/*
 * Draws the given icons as a grid of small round buttons, three to a row, and reports the one that
 * is pressed. It keeps no selection of its own: a press only emits the model through `choose`, and
 * the highlight follows the `selected` flag of the models that the parent passes in.
 */
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { RoundButtonComponent } from '../controls/round-button/round-button.component';
import { ShowChoiceDirective } from '../frames/show-choice.directive';
import { IconModel, iconNameKey } from './icon-model';

/** A list of icons from which the user chooses one. */
@Component({
  selector: 'tn-icon-choice',
  imports: [RoundButtonComponent, TranslatePipe],
  template: `
    @for (model of icons(); track $index) {
      <tn-round-button
        size="small"
        [icon]="model.icon"
        [label]="iconNameKey(model.icon) | translate"
        [activated]="model.selected"
        (action)="choose.emit(model)"
      />
    }
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: repeat(3, 1fr);
      gap: var(--tn-space-l) 0;
      place-items: center;
      max-width: 44rem;
      margin: 0 auto;
      padding: var(--tn-space) 0;
    }
  `,
  hostDirectives: [ShowChoiceDirective],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class IconChoiceComponent {
  readonly icons = input<IconModel[]>([]);
  readonly choose = output<IconModel>();

  /**
   * A template can only reach members of its class, so the imported function needs this field.
   */
  protected readonly iconNameKey = iconNameKey;
}
