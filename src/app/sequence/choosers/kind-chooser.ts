import { Directive, Signal, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { from, map } from 'rxjs';
import { IconClass } from '../../../../theme/theme';
import { ServerManagerService } from '../../services-api/connection/server-manager.service';
import { PresenceSimulationService } from '../../services-api/home-statuses/presence-simulation.service';
import { ElementKind } from '../../services-api/sequences/sequence.constants';
import { SequencePage } from '../frame/sequence-page';

export interface Kind {
  icon: IconClass;
  title: string;
  description: string;
  /** For features that only some boxes have. */
  isOffered?: Signal<boolean | undefined>;
  choose(): void;
}

/** Base class of the first page for adding a trigger, a condition or an action, where its kind is chosen. */
@Directive()
export abstract class KindChooser extends SequencePage {
  protected abstract readonly title: string;
  protected abstract readonly kinds: Kind[];

  protected readonly isWeatherForecastAvailable = toSignal(
    from(inject(ServerManagerService).isFeatureAvailable('WEATHER_FORECAST')),
  );
  protected readonly enabledPresenceSimulation = toSignal(
    inject(PresenceSimulationService).presenceSimulationState.pipe(
      map(({ available }) => available),
    ),
  );

  protected goToNavigation(type: ElementKind): void {
    this.open('sequence-nav-group', 'DEVICES', type);
  }
}
