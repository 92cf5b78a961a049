import { ChangeDetectionStrategy, Component } from '@angular/core';
import { GroupLightsButtonsComponent } from '../buttons/group-lights-buttons.component';
import { GroupCommandView } from '../group-command-view';
import { ALL_LIGHTS } from '../kinds';
import { GroupCommandDetailHeaderComponent } from './group-command-detail-header.component';
import { GroupCommandDevicesComponent } from './group-command-devices.component';

@Component({
  selector: 'gc-group-lights-details',
  imports: [
    GroupCommandDetailHeaderComponent,
    GroupCommandDevicesComponent,
    GroupLightsButtonsComponent,
  ],
  template: `
    <gc-group-command-detail-header [partOf]="this" />
    @if (information()) {
      <div class="tn-card">
        <gc-group-lights-buttons
          [group]="group()"
          (switchOn)="group()?.switchOn()"
          (switchOff)="group()?.switchOff()"
        />
      </div>
      <gc-group-command-devices titleKey="LIGHTS" [group]="group()" [groupTypes]="['LIGHT']" />
    }
  `,
  styles: '.tn-card { margin: var(--tn-space) }',
  host: { class: 'tn-column' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class GroupLightsDetailsComponent extends GroupCommandView {
  readonly kind = ALL_LIGHTS;
}
