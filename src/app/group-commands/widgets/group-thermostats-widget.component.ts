/*
 * Offers the modes for a room's thermostats and shows a notice once one is chosen. What the
 * buttons emit as `select` goes unchanged to the notice of `gc-command-sent`, which the template
 * reaches through `#sent`; this class takes no part in it.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { CommandSentComponent } from '../buttons/command-sent.component';
import { GroupThermostatsButtonsComponent } from '../buttons/group-thermostats-buttons.component';
import { GroupCommandView } from '../group-command-view';
import { ALL_THERMOSTATS } from '../kinds';
import { GenericGroupCommandWidgetComponent } from './generic-group-command-widget.component';

/**
 * Unlike the lights and shutters, these buttons are drawn without waiting for `information()`.
 */
@Component({
  selector: 'gc-group-thermostats-widget',
  imports: [
    CommandSentComponent,
    GenericGroupCommandWidgetComponent,
    GroupThermostatsButtonsComponent,
  ],
  template: `
    <gc-generic-group-command-widget [partOf]="this">
      <div>
        <gc-group-thermostats-buttons [group]="group()" (select)="sent.notice.show($event)" />
        <gc-command-sent #sent [style.color]="color()" />
      </div>
    </gc-generic-group-command-widget>
  `,
  styles: 'div { flex: 1; min-width: 0; margin-bottom: -1.6rem }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class GroupThermostatsWidgetComponent extends GroupCommandView {
  readonly kind = ALL_THERMOSTATS;
}
