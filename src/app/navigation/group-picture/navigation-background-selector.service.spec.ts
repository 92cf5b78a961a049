/*
 * Tests that a slow upload can't replace a newer choice. The uploads are subjects which the test
 * ends by hand, so it decides their order. The fake group keeps its data in one object that the
 * test also changes and reads, which lets the service see the effect of earlier choices.
 */
import { BehaviorSubject, Subject } from 'rxjs';
import { Group } from '../../services-api/groups/group';
import { ResourceService } from '../../services-api/resources/resource.service';
import { ImageToolsService } from '../../tavrino/services/image-tools.service';
import { PopInService } from '../../tavrino/services/pop-in.service';
import { NavigationBackgroundSelectorService } from './navigation-background-selector.service';

describe('the picture of a room', () => {
  it('is the one chosen last, however long each upload takes, and makes way for an icon', async () => {
    const uploads: Subject<{ id: string }>[] = [];
    const resources = {
      // The push returns the new length, so the first upload gives 1 and is returned from index 0.
      upload: () => uploads[uploads.push(new Subject()) - 1],
      removeResources: vi.fn(),
    };
    const itemData: Record<string, unknown> = { backgroundResourceId: 'old' };
    const group = {
      information: new BehaviorSubject({ itemData }),
      setBackgroundPicture: async (id: string) => void (itemData['backgroundResourceId'] = id),
      removeItemDataByKey: async () => undefined,
    };
    const selector = new NavigationBackgroundSelectorService(
      { resizeImageInSquare: async () => new Blob() } as unknown as ImageToolsService,
      resources as unknown as ResourceService,
      {} as PopInService,
    );
    const choose = (picture: string) =>
      selector.changeGroupBackground(picture, group as unknown as Group);
    // Emits without completing the subject, so the choice has to settle on the first value.
    const end = async (choice: Promise<void>, place: number, id: string) => {
      uploads[place].next({ id });
      await choice;
    };

    const [first, second] = [choose('first'), choose('second')];
    await vi.waitFor(() => expect(uploads).toHaveLength(2));
    // The second upload ends first, and 'new' replaces 'old'. When the first one ends, its 'late'
    // is already outdated and must not be set.
    await end(second, 1, 'new');
    await end(first, 0, 'late');
    expect(itemData['backgroundResourceId']).toBe('new');

    const third = choose('third');
    await vi.waitFor(() => expect(uploads).toHaveLength(3));
    // Stands for an icon chosen during the third upload, whose result must then be discarded.
    itemData['image'] = 'rooms//kitchen';
    await end(third, 2, 'later');
    expect(itemData['backgroundResourceId']).toBe('new');
    // The replaced picture and the two unused uploads are removed, one call for each, while 'new'
    // remains.
    expect(resources.removeResources.mock.calls).toEqual([[['old']], [['late']], [['later']]]);
  });
});
