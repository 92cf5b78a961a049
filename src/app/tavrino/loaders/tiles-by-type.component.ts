/*
 * Sorts widgets into cards by type and leaves the drawing of each tile to
 * `ProductItemLoaderComponent`. `sections` is derived from both inputs and recomputed when one of
 * them changes. The type gives each card its identity and the translation key of its heading, for
 * example `LIGHT_LABEL` for `LIGHT`.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { Widget } from '../../services-api/users/favorite';
import { ProductItemLoaderComponent } from './product-item-loader.component';

/** Shows the devices of widgets as tiles, in one card for each type. Cards are as wide as their tiles need. */
@Component({
  selector: 'tn-tiles-by-type',
  imports: [ProductItemLoaderComponent, TranslatePipe],
  template: `
    @for (section of sections(); track section.type) {
      <section class="tn-card">
        <h2>{{ section.type + '_LABEL' | translate }}</h2>
        <div class="tn-tiles">
          @for (widget of section.widgets; track widget.deviceId) {
            <tn-product-item-loader
              [deviceId]="widget.deviceId!"
              [groupId]="widget.groupId"
              [displayGroupName]="true"
            />
          }
        </div>
      </section>
    }
  `,
  styles: `
    :host {
      --tn-stack: 0;

      display: flex;
      flex-wrap: wrap;
      gap: var(--tn-space-m);
    }

    .tn-card {
      flex: auto;
      text-align: center;
    }

    /* Takes the card's width instead of widening it, so that the cards stand in columns. */
    h2 {
      width: 0;
      min-width: 100%;
    }

    .tn-tiles {
      display: flex;
      flex-wrap: wrap;
      justify-content: center;
      margin-top: var(--tn-space);
    }

    tn-product-item-loader {
      width: 7.5em;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TilesByTypeComponent {
  /** The types in the order of their cards. */
  readonly types = input.required<readonly string[]>();
  /**
   * A device should occur only once per type, since its id tracks the tile within the card.
   */
  readonly widgets = input.required<Widget[]>();

  /**
   * Types without widgets get no card, and widgets of unlisted types are left out. With the types
   * `LIGHT` and `SEQUENCE`, two widgets of type `LIGHT_WIDGET` and one `CLOCK_WIDGET` give a
   * single card with two tiles.
   */
  protected readonly sections = computed(() =>
    this.types()
      .map((type) => ({
        type,
        widgets: this.widgets().filter((widget) => widget.type === `${type}_WIDGET`),
      }))
      .filter(({ widgets }) => widgets.length),
  );
}
