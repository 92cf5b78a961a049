/*
 * Chooses the component for an action's row by the type of the action. Pauses and home statuses
 * have components of their own, and any other type falls through to the device line, so a new type
 * ends up there unless it gets its own case. The host has `display: contents`, so the chosen line
 * takes part in the layout of the surrounding row directly.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { ActionWithInformations } from '../sequence-elements';
import { SequenceActionDelayLineComponent } from './delay/sequence-action-delay-line.component';
import { SequenceDeviceActionsLineComponent } from './devices/sequence-device-actions-line.component';
import { SequenceHomeStatusActionLineComponent } from './home-status/sequence-home-status-action-line.component';

/** The content of an action's row, for all actions except the notification. */
@Component({
  selector: 'sq-action-line',
  imports: [
    SequenceActionDelayLineComponent,
    SequenceDeviceActionsLineComponent,
    SequenceHomeStatusActionLineComponent,
  ],
  template: `
    @let row = actionWithInformations();
    @switch (row.type) {
      @case ('DELAY') {
        <sq-sequence-action-delay-line [actionWithInformations]="row" />
      }
      @case ('HOMESTATUS') {
        <sq-sequence-home-status-action-line [homeStatusUid]="row.uid" />
      }
      @default {
        <sq-sequence-device-actions-line
          [actionWithInformations]="row"
          [isReorderViewLabel]="isReorderViewLabel()"
        />
      }
    }
  `,
  styles: ':host { display: contents }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ActionLineComponent {
  /**
   * The home status line receives just the `uid`; the other two lines receive the whole object.
   */
  readonly actionWithInformations = input.required<ActionWithInformations>();
  /**
   * Has an effect in the default case alone.
   */
  readonly isReorderViewLabel = input(false);
}
