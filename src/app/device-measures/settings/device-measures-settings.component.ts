/*
 * Leads to the pages for the type of comparison and for tariffs, and stores nothing itself. What
 * it shows and hands on comes from its own route parameters, apart from the check for energy,
 * which asks the preferences.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { ContextMenuSkeletonModalComponent } from '../../tavrino/frames/context-menu-skeleton-modal/context-menu-skeleton-modal.component';
import { MeasurePane } from './measure-pane';

/** The menu of a chart's settings. */
@Component({
  selector: 'dmea-device-measures-settings',
  imports: [AsyncPipe, ContextMenuSkeletonModalComponent, TranslatePipe],
  template: `
    <tn-context-menu-skeleton-modal [title]="'SETTINGS.LABEL' | translate">
      <div class="tn-list">
        <button type="button" class="tn-row link" (tap)="openTypeOfComparison()">
          <i class="tn-icon-interface-edit"></i>
          <span class="tn-row-text">
            {{ 'MEASURE_TYPE_OF_COMPARISON_LABEL' | translate }}
            <small [style.color]="params['color']">{{
              params['currentComparisonType'] ?? '' | translate
            }}</small>
          </span>
        </button>
        @if (isEnergyMeasureTypeObservable | async) {
          <button type="button" class="tn-row link" (tap)="openTariffsAndCosts()">
            <i class="tn-icon-interface-edit"></i>
            <span class="tn-row-text">{{ 'MEASURE_PRICING_PERIODS_LABEL' | translate }}</span>
          </button>
        }
      </div>
    </tn-context-menu-skeleton-modal>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DeviceMeasuresSettingsComponent extends MeasurePane {
  /**
   * The async pipe in the template subscribes to this. The row for tariffs stays hidden until a
   * true value arrives, so it may appear a little after the rest of the menu.
   */
  protected readonly isEnergyMeasureTypeObservable = this.preferences.isEnergy(this.measureId);

  protected openTypeOfComparison(): void {
    // The parameters are a snapshot from the opening of this menu, and so is the type of
    // comparison shown in its row.
    const { deviceId, groupId, measureId, currentComparisonType, color } = this.params;
    // The parameters go by position, so their order matters. The opened page takes the measure's
    // id and the colour from them, but reads the current type from the store.
    const params = [deviceId, groupId, measureId, currentComparisonType, color];
    void this.tablet.pushSettings('device-measures-comparison-type', params);
  }

  /**
   * The page of tariffs works on the device, not on a single measure, and doesn't extend
   * MeasurePane. It therefore gets neither the measure's id nor a colour.
   */
  protected openTariffsAndCosts(): void {
    const { deviceId, groupId } = this.params;
    void this.tablet.pushSettings('device-measures-tariffs-and-costs', [deviceId, groupId]);
  }
}
