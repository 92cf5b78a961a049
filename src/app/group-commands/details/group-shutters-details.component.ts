import { ChangeDetectionStrategy, Component } from '@angular/core';
import { GroupShuttersButtonsComponent } from '../buttons/group-shutters-buttons.component';
import { GroupCommandView } from '../group-command-view';
import { ALL_SHUTTERS } from '../kinds';
import { GroupCommandDetailHeaderComponent } from './group-command-detail-header.component';
import { GroupCommandDevicesComponent } from './group-command-devices.component';

@Component({
  selector: 'gc-group-shutters-details',
  imports: [
    GroupCommandDetailHeaderComponent,
    GroupCommandDevicesComponent,
    GroupShuttersButtonsComponent,
  ],
  template: `
    <gc-group-command-detail-header [partOf]="this" />
    @if (information()) {
      <div class="tn-card">
        <gc-group-shutters-buttons
          [group]="group()"
          (open)="group()?.open()"
          (stop)="group()?.stop()"
          (close)="group()?.close()"
        />
      </div>
      <gc-group-command-devices
        titleKey="SHUTTERS"
        [group]="group()"
        [groupTypes]="['SHUTTER', 'SHUTTER_BLINDS', 'SHUTTER_EXTENDED']"
      />
    }
  `,
  styles: '.tn-card { margin: var(--tn-space) }',
  host: { class: 'tn-column' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class GroupShuttersDetailsComponent extends GroupCommandView {
  readonly kind = ALL_SHUTTERS;
}
