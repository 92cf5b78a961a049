import { Directive, inject } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { TabletService } from '../../tablet.service';
import { DevicesMeasuresService } from '../devices-measures.service';
import { Preferences } from '../preferences';

/** Base class of the pages with settings for a chart. Selected rows have the measure's colour. */
@Directive({ host: { '[style.--tn-accent]': 'params["color"] || null' } })
export abstract class MeasurePane {
  protected readonly params: Record<string, string | undefined> =
    inject(ActivatedRoute).snapshot.params;
  protected readonly measureId = this.params['measureId']!;
  protected readonly preferences = inject(DevicesMeasuresService);
  protected readonly tablet = inject(TabletService);

  /** Stores a setting and closes the page. */
  protected choose<K extends keyof Preferences>(name: K, value: Preferences[K]): void {
    void this.preferences.set(name, this.measureId, value);
    void this.tablet.popSettings();
  }
}
