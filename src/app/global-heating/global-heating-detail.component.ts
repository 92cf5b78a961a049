import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { callCommand } from '../tavrino/device-views/device-command';
import { DevicePage } from '../tavrino/device-views/device-page';
import { GenericDetailsExtendedComponent } from '../tavrino/device-views/generic/generic-details-extended.component';
import { DetailHeaderComponent } from '../tavrino/frames/detail-header/detail-header.component';
import { isHeatingOn } from './heating-state';

/** The page of the heating control: mode, on/off button, and a link to its zones. */
@Component({
  selector: 'ghc-detail',
  imports: [DetailHeaderComponent, GenericDetailsExtendedComponent, TranslatePipe],
  template: `
    <tn-detail-header [partOf]="this" />
    @if (information(); as information) {
      <tn-generic-details-extended
        [partOf]="this"
        [isOn]="isOn()"
        [textValue]="$any(getValue())"
        (select)="setState()"
      >
        @if (information['isLoadShedding']) {
          <p class="extraMessages tn-notice" role="status">
            <i class="tn-icon-interface-information"></i>{{ loadSheddingText() | translate }}
          </p>
        }
        <button type="button" class="footer tn-btn" (tap)="openAreas()">
          <i class="tn-icon-interface-list"></i>{{ 'GLOBAL_HEATING_AREA' | translate }}
        </button>
      </tn-generic-details-extended>
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class GlobalHeatingDetailComponent extends DevicePage {
  /** Names of methods of `Device`. */
  readonly functionOn = input<string>();
  readonly functionOff = input<string>();
  readonly loadSheddingText = input('');

  protected readonly isOn = computed(() => isHeatingOn(this.getValue()));

  protected setState(): void {
    void callCommand(this.device(), this.isOn() ? this.functionOff() : this.functionOn());
  }

  protected openAreas(): void {
    const place = [this.device().id, this.group()?.id ?? ''];
    void this.tablet.pushSettings('global-heating-context-menu', [...place, this.color()]);
  }
}
