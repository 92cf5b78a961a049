/*
 * Lists the kinds of condition that can be added and opens the matching page for the one chosen.
 * Device states and home statuses are listed without a restriction, whereas the weather forecast
 * and the presence simulation carry an availability signal from `KindChooser`. The template is
 * shared with the pages for actions and triggers, so a kind is described entirely by its entry
 * here.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { SequenceHeaderComponent } from '../frame/sequence-header.component';
import { Kind, KindChooser } from './kind-chooser';

/** The page for choosing the kind of a new condition. */
@Component({
  selector: 'sq-sequence-main-conditions',
  imports: [SequenceHeaderComponent, TranslatePipe],
  templateUrl: './kind-chooser.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SequenceMainConditionsComponent extends KindChooser {
  protected readonly title = 'SEQUENCES.CONDITIONS.MAIN_TITLE';
  protected readonly kinds: Kind[] = [
    {
      icon: 'tn-icon-interface-generic-device',
      title: 'SEQUENCES.CONDITIONS.CONDITION_DEVICE_NEW_STATE_TITLE',
      description: 'SEQUENCES.CONDITIONS.CONDITION_DEVICE_NEW_STATE_DESCRIPTION',
      // `CONDITION` travels along to the shared device navigation, which also serves triggers and
      // actions and couldn't tell them apart otherwise.
      choose: () => this.goToNavigation('CONDITION'),
    },
    {
      icon: 'tn-icon-sequence-home-status',
      title: 'SEQUENCES.CONDITIONS.CONDITION_NEW_HOME_STATUS_TITLE',
      description: 'SEQUENCES.CONDITIONS.CONDITION_NEW_HOME_STATUS_DESCRIPTION',
      choose: () => this.open('sequence-home-status-condition'),
    },
    {
      icon: 'tn-icon-sequence-weather',
      title: 'SEQUENCES.CONDITIONS.CONDITION_NEW_WEATHERFORECAST_TITLE',
      description: 'SEQUENCES.CONDITIONS.CONDITION_NEW_WEATHERFORECAST_DESCRIPTION',
      isOffered: this.isWeatherForecastAvailable,
      // The same feature can also be a trigger, so both the feature and the role have to be
      // passed.
      choose: () => this.goToFeature('WEATHER_FORECAST', 'CONDITION'),
    },
    {
      icon: 'tn-icon-sequence-presence',
      title: 'SEQUENCES.CONDITIONS.CONDITION_PRESENCE_SIMULATION',
      description: 'SEQUENCES.CONDITIONS.CONDITION_PRESENCE_SIMULATION_DESC',
      isOffered: this.enabledPresenceSimulation,
      choose: () => this.goToFeature('PRESENCE_SIMULATION', 'CONDITION'),
    },
  ];
}
