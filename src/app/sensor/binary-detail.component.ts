import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DevicePage } from '../tavrino/device-views/device-page';
import { GenericDetailsExtendedComponent } from '../tavrino/device-views/generic/generic-details-extended.component';
import { MultilineDirective } from '../tavrino/format/multiline.directive';
import { DetailHeaderComponent } from '../tavrino/frames/detail-header/detail-header.component';

/** The detail page of a contact. */
@Component({
  selector: 'ss-binary-detail',
  imports: [DetailHeaderComponent, GenericDetailsExtendedComponent, MultilineDirective],
  template: `
    <tn-detail-header [partOf]="this" />
    @if (information(); as information) {
      <tn-generic-details-extended
        [partOf]="this"
        [valueParameter]="valueParameter()"
        [isOn]="!!getValue()"
      >
        @if (information.isStable) {
          <p class="extraMessages" role="status" tnMultiline="2">
            {{ information[information['booleanState'] ? 'customLabelOn' : 'customLabelOff'] }}
          </p>
        }
      </tn-generic-details-extended>
    }
  `,
  styles: `
    p {
      flex: none;
      margin: 0;
      font-size: var(--tn-text-xl);
      font-weight: 600;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BinaryDetailComponent extends DevicePage {}
