import { ChangeDetectionStrategy, Component, computed } from '@angular/core';
import { DeviceActionHeadComponent } from './device-action-head.component';
import { ValuePicker } from './value-picker';

/** An option with one of a player's favourites. */
@Component({
  selector: 'das-device-action-selector-favlist',
  imports: [DeviceActionHeadComponent],
  template: `
    @if (information()) {
      <das-device-action-head
        [label]="label()"
        [name]="name()"
        [value]="value()"
        [model]="model()?.property"
        (modelChange)="pick()"
      />
      @if (isChosen()) {
        <div class="choices" role="radiogroup" [attr.aria-label]="label()">
          @for (favorite of favorites(); track $index) {
            <button
              type="button"
              class="tn-row"
              role="radio"
              [attr.aria-checked]="favorite.id === current()"
              (click)="pick(favorite.id)"
            >
              <i class="tn-icon-room-music"></i
              ><span class="tn-row-text">{{ favorite.label }}</span>
            </button>
          }
        </div>
      }
    }
  `,
  styleUrl: './picker.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DeviceActionSelectorFavlistComponent extends ValuePicker {
  /** Ids are passed on unchanged, since some players use numbers. */
  protected readonly favorites = computed(
    () => (this.information()?.['favoriteList'] ?? []) as { id: string; label: string }[],
  );
}
