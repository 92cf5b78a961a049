import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

/** The frame of a short choice in a sheet at the bottom of the screen. */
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
  /** Of the buttons' texts. */
  readonly color = input<string>();

  readonly cancel = output();
  readonly validate = output();
}
