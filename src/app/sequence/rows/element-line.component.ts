import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { ElementKind } from '../../services-api/sequences/sequence.constants';
import { RoundButtonComponent } from '../../tavrino/controls/round-button/round-button.component';
import { FavoriteFeatureItemComponent } from '../../tavrino/icons/favorite-feature-item.component';
import { ProductItemLoaderComponent } from '../../tavrino/loaders/product-item-loader.component';
import { RowSubject } from './row-subject';

/** The content of a row about a device or feature: tile, name and description. */
@Component({
  selector: 'sq-element-line',
  imports: [
    FavoriteFeatureItemComponent,
    ProductItemLoaderComponent,
    RoundButtonComponent,
    TranslatePipe,
  ],
  template: `
    @let device = subject().information();
    @let feature = subject().feature();
    <span class="tn-small-tile" inert>
      @if (feature) {
        <fv-feature-item [featureKey]="feature" [icon]="icon()" />
      } @else if (device && subject().deviceId(); as id) {
        <tn-product-item-loader [deviceId]="id" [displayNames]="false" [noActionOnClick]="true" />
      } @else if (!subject().deviceId() || subject().isMissing()) {
        <tn-round-button icon="tn-icon-interface-help" [clickable]="false" />
      }
    </span>
    <span class="tn-row-text" [class.beside]="!isStacked()">
      <span>
        @if (feature) {
          <b>{{ 'FEATURES.' + feature | translate }}</b>
        } @else if (device) {
          <b>{{ device.itemName }}</b>&ngsp;<small>{{ subject().groupName() }}</small>
        } @else if (subject().deviceId()) {
          <small>{{
            (subject().isMissing() ? missing() : 'SEQUENCES.LOADING_DEVICE') | translate
          }}</small>
        } @else {
          <b>{{ 'SEQUENCES.TYPES.' + kind() | translate }}</b>
        }
      </span>
      <span class="words">{{ text() }}<ng-content /></span>
    </span>
  `,
  styleUrl: './row.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ElementLineComponent {
  readonly subject = input.required<RowSubject>();
  /** The kind of element, which is the only text for unknown ones. */
  readonly kind = input.required<ElementKind>();
  /** The text for a device to which the user has no access. */
  readonly missing = input('SEQUENCES.CLOSED_DEVICE');
  /** Replaces a feature's own icon. */
  readonly icon = input<string>();
  readonly text = input<string>();
  /** For narrow rows: the description is below the name. */
  readonly isStacked = input(false);
}
