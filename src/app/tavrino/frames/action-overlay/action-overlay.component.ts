import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

/** The frame of a bottom sheet with a few choices. */
@Component({
  selector: 'tn-action-overlay',
  imports: [TranslatePipe],
  template: `
    <div class="toolbar" [style.color]="color()">
      <button type="button" (tap)="cancel.emit()">{{ 'CANCEL' | translate }}</button>
      <button type="button" (tap)="validate.emit()">{{ 'OK' | translate }}</button>
    </div>
    <ng-content />
  `,
  styleUrl: './action-overlay.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ActionOverlayComponent {
  /** Text colour of the buttons. */
  readonly color = input<string>();

  readonly cancel = output();
  readonly validate = output();
}
