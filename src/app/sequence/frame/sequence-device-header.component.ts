/*
 * Gathers what the head of an options page needs: the sequence and its group for the title bar,
 * and the subject of the element for the tile. All of it comes from the page through inputs, and
 * nothing is loaded or saved here. The only derived value is the translation key of the title,
 * which follows the kind of element.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { GroupCommandItemComponent } from '../../group-commands/tiles/group-command-item.component';
import { Device } from '../../services-api/devices/device';
import { Group } from '../../services-api/groups/group';
import { ElementKind, GROUP_COMMAND_TYPE } from '../../services-api/sequences/sequence.constants';
import { FavoriteFeatureItemComponent } from '../../tavrino/icons/favorite-feature-item.component';
import { ProductItemLoaderComponent } from '../../tavrino/loaders/product-item-loader.component';
import { SequenceHeaderComponent } from './sequence-header.component';

/** The header of a page with options: title bar, and tile of the device, group command or feature. */
@Component({
  selector: 'sq-sequence-device-header',
  imports: [
    AsyncPipe,
    FavoriteFeatureItemComponent,
    GroupCommandItemComponent,
    ProductItemLoaderComponent,
    SequenceHeaderComponent,
    TranslatePipe,
  ],
  templateUrl: './sequence-device-header.component.html',
  styleUrl: './sequence-device-header.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SequenceDeviceHeaderComponent {
  readonly type = input.required<ElementKind>();
  readonly itemId = input.required<string>();
  readonly sequence = input.required<Device>();
  readonly group = input.required<Group>();
  readonly isDeviceCodeProtected = input(false);

  // Only one of these is set
  readonly device = input<Device | null>();
  readonly feature = input<string>();
  readonly groupCommandType = input<GROUP_COMMAND_TYPE>();

  /**
   * Kinds other than actions and triggers share the title for conditions. So `TRIGGER` gives
   * `SEQUENCES.TYPES.TRIGGER`, while any further kind gives `SEQUENCES.TYPES.CONDITION`.
   */
  protected readonly title = computed(() => {
    const type = this.type();
    return `SEQUENCES.TYPES.${type === 'ACTION' || type === 'TRIGGER' ? type : 'CONDITION'}`;
  });
}
