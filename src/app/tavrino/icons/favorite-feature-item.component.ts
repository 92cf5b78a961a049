/*
 * Draws a feature's icon in a disc whose ring colour shows whether the feature is active. Theme
 * and presence simulation arrive as streams and are turned into signals, from which the computed
 * values pick the look and the state. Without a look, the template renders nothing.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { PresenceSimulationService } from '../../services-api/home-statuses/presence-simulation.service';
import { Widget } from '../../services-api/users/favorite';
import { ThemeService } from '../../services-api/users/theme.service';

/** The tile of a feature of the box, such as the weather forecast. Takes the feature's widget or its key. */
@Component({
  selector: 'fv-feature-item',
  template: `
    @if (look(); as look) {
      <span
        class="tn-disc"
        [class.activated]="isActive()"
        [style.--tn-ring]="isActive() ? look.colors.borderColor : look.colors.borderColorOff"
      >
        <i class="iconSize" [class]="icon() || look.icon"></i>
      </span>
    }
  `,
  styles: `
    :host {
      display: grid;
      place-items: center;
    }
    span {
      width: 8rem;
      height: 8rem;
      font-size: 4rem;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FavoriteFeatureItemComponent {
  /**
   * If both inputs are set, the widget's feature type wins over `featureKey`, for the look as well
   * as the state.
   */
  readonly widget = input<Widget>();
  readonly featureKey = input<string>();
  /** Replaces the feature's own icon. */
  readonly icon = input<string>();

  private readonly theme = toSignal(inject(ThemeService).current);
  /**
   * Undefined until the service emits, which counts as inactive. Apart from weather forecasts,
   * every feature's ring follows this state.
   */
  private readonly presence = toSignal(inject(PresenceSimulationService).presenceSimulationState);

  protected readonly look = computed(() => {
    const featureType = this.widget()?.featureType;
    // Widgets have their own section in the theme. If it lacks this type, the result stays
    // undefined, with no fallback to the key.
    if (featureType) return this.theme()?.widgets.FEATURE?.[featureType];
    const feature = this.theme()?.features[this.featureKey() ?? ''];
    // Brings a feature into the shape the template reads. Its icon may lie in a `default` set or
    // directly under `icons`; the set comes first.
    return (
      feature && {
        icon: feature.icons.default?.['icon'] ?? feature.icons.icon,
        colors: feature.colors,
      }
    );
  });
  /** The weather forecast is always active. */
  protected readonly isActive = computed(
    () =>
      (this.widget()?.featureType ?? this.featureKey())?.startsWith('WEATHER_FORECAST') ||
      !!this.presence()?.enabled,
  );
}
