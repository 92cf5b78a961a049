import { Injectable } from '@angular/core';
import { firstValueFrom } from 'rxjs';
import { Group } from '../../services-api/groups/group';
import { ignorable } from '../../services-api/items/requests';
import { ResourceService } from '../../services-api/resources/resource.service';
import { ImageToolsService } from '../../tavrino/services/image-tools.service';
import { PopInService } from '../../tavrino/services/pop-in.service';

const SIDE = 100;

/** Changes a room's picture. Its tiles are updated when the box reports it. */
@Injectable({ providedIn: 'root' })
export class NavigationBackgroundSelectorService {
  /** The latest choice for each room. */
  private readonly chosen = new WeakMap<Group, string>();

  constructor(
    private readonly imageTools: ImageToolsService,
    private readonly resources: ResourceService,
    private readonly popIns: PopInService,
  ) {}

  /** `backgroundData` is the URL of the picture. The promise may be ignored, since errors are shown to the user. */
  changeGroupBackground(backgroundData: string, group: Group): Promise<void> {
    return ignorable(this.change(backgroundData, group));
  }

  /** Deletes the old picture only after the new one has been saved. */
  private async change(backgroundData: string, group: Group): Promise<void> {
    const before = itemDataOf(group).image;
    this.chosen.set(group, backgroundData);
    const { id } = await firstValueFrom(
      this.resources.upload(await this.cut(backgroundData), {
        fileName: `groupBackground${group.id}`,
        application: 'tavrinoV2',
        itemDescription: `Group background ${group.id}`,
        tags: ['GROUP_PICTURE_IMAGE'],
        storageType: 'FILESYSTEM',
        associatedItemUID: group.id,
      }),
    );
    const { image, backgroundResourceId: oldId } = itemDataOf(group);
    // The user may have chosen another picture or an icon during the upload
    if (this.chosen.get(group) !== backgroundData || image !== before) {
      void this.resources.removeResources([id]);
      return;
    }
    await group.setBackgroundPicture(id);
    await group.removeItemDataByKey(['image']); // otherwise the icon would be shown instead of the picture
    if (oldId && oldId !== id) void this.resources.removeResources([oldId]);
  }

  private async cut(address: string): Promise<Blob> {
    const square = await this.imageTools.resizeImageInSquare(address, SIDE).catch(() => null);
    if (square) return square;
    this.popIns.showMessage('SERVER_ERROR', true);
    throw new Error('This is no picture');
  }
}

const itemDataOf = ({ information }: Group) =>
  (information.value?.itemData ?? {}) as { image?: string; backgroundResourceId?: string };
