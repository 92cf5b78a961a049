/*
 * Lists the kinds of trigger that can be added: a time, a device state or the weather forecast.
 * Each entry carries its own callback, so adding a kind means adding an entry, with no separate
 * branching on the choice.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { SequenceHeaderComponent } from '../frame/sequence-header.component';
import { Kind, KindChooser } from './kind-chooser';

/** The page for choosing the kind of a new trigger. */
@Component({
  selector: 'sq-sequence-main-triggers',
  imports: [SequenceHeaderComponent, TranslatePipe],
  templateUrl: './kind-chooser.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SequenceMainTriggersComponent extends KindChooser {
  protected readonly title = 'SEQUENCES.TRIGGERS.MAIN_TITLE';
  /**
   * An entry without `isOffered` has no condition attached. The weather entry passes on the
   * inherited signal, which is undefined until the box's features are known.
   */
  protected readonly kinds: Kind[] = [
    {
      icon: 'tn-icon-interface-alarm-clock',
      title: 'SEQUENCES.TRIGGERS.TRIGGER_TIME_TITLE',
      description: 'SEQUENCES.TRIGGERS.TRIGGER_TIME_DESCRIPTION',
      // Opens its own page directly, because a time needs no device or feature to be chosen first.
      choose: () => this.open('sequence-time-trigger'),
    },
    {
      icon: 'tn-icon-interface-generic-device',
      title: 'SEQUENCES.TRIGGERS.TRIGGER_DEVICE_STATUS_BASED_TITLE',
      description: 'SEQUENCES.TRIGGERS.TRIGGER_DEVICE_STATUS_BASED_DESCRIPTION',
      choose: () => this.goToNavigation('TRIGGER'),
    },
    {
      icon: 'tn-icon-sequence-weather',
      title: 'SEQUENCES.TRIGGERS.TRIGGER_WEATHERFORECAST_TITLE',
      description: 'SEQUENCES.TRIGGERS.TRIGGER_WEATHERFORECAST_DESCRIPTION',
      isOffered: this.isWeatherForecastAvailable,
      choose: () => this.goToFeature('WEATHER_FORECAST', 'TRIGGER'),
    },
  ];
}
