/*
 * Connects the buttons for opening, stopping and closing to the same commands of the room's group.
 * The widget keeps no state of its own.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { GroupShuttersButtonsComponent } from '../buttons/group-shutters-buttons.component';
import { GroupCommandView } from '../group-command-view';
import { ALL_SHUTTERS } from '../kinds';
import { GenericGroupCommandWidgetComponent } from './generic-group-command-widget.component';

/**
 * Nothing appears before `information()` has a value, and an event without a group is dropped by
 * the `?.`.
 */
@Component({
  selector: 'gc-group-shutters-widget',
  imports: [GenericGroupCommandWidgetComponent, GroupShuttersButtonsComponent],
  template: `
    @if (information()) {
      <gc-generic-group-command-widget [partOf]="this">
        <gc-group-shutters-buttons
          [group]="group()"
          (open)="group()?.open()"
          (stop)="group()?.stop()"
          (close)="group()?.close()"
        />
      </gc-generic-group-command-widget>
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class GroupShuttersWidgetComponent extends GroupCommandView {
  readonly kind = ALL_SHUTTERS;
}
