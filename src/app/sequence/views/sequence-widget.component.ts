/*
 * Shows a switch for the automatic start of a sequence beside the item that represents it, as soon
 * as information() has a value. A tap on the switch passes the wanted value to setEnabled() of the
 * device. The switch itself is drawn from information.enabled, so it moves only when that
 * information changes.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { DeviceWidget } from '../../tavrino/device-views/device-widget';
import { GenericWidgetSkeletonComponent } from '../../tavrino/frames/generic-widget-skeleton/generic-widget-skeleton.component';
import { SequenceItemComponent } from './sequence-item.component';
import { SequenceToggleComponent } from './sequence-toggle.component';

/** The dashboard widget of a sequence: starts and stops it, and enables or disables its triggers. */
@Component({
  selector: 'sq-sequence-widget',
  imports: [
    GenericWidgetSkeletonComponent,
    SequenceItemComponent,
    SequenceToggleComponent,
    TranslatePipe,
  ],
  template: `
    @if (information(); as information) {
      <tn-generic-widget-skeleton [widget]="widget()">
        <sq-sequence-toggle
          [toggle]="!!information.enabled"
          (toggleChange)="device().setEnabled($event)"
        >
          {{ 'SEQUENCE_AUTO_LAUNCH' | translate }}
        </sq-sequence-toggle>
        <sq-sequence-item
          [partOf]="this"
          [borderColor]="borderColor()"
          [playOffTriggerIcon]="playOffTriggerIcon()"
          [playOffIcon]="playOffIcon()"
          [stopIcon]="stopIcon()"
          [disabledAutoIcon]="disabledAutoIcon()"
          [disabledIcon]="disabledIcon()"
        />
      </tn-generic-widget-skeleton>
    }
  `,
  styles: 'sq-sequence-toggle { flex: 1; margin-right: var(--tn-space-m) }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SequenceWidgetComponent extends DeviceWidget {
  readonly borderColor = input<string>();
  /**
   * This and the next four inputs bear the names that sequenceIcon() returns. An enabled sequence
   * that is valid, has triggers and isn't running gives playOffTriggerIcon, for example; with no
   * triggers it gives playOffIcon.
   */
  readonly playOffTriggerIcon = input('');
  readonly playOffIcon = input('');
  readonly stopIcon = input('');
  readonly disabledAutoIcon = input('');
  readonly disabledIcon = input('');
}
