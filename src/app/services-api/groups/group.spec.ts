import { TestBed } from '@angular/core/testing';
import { build, device, group as room } from '../../../../demo/house/plan';
import { services } from '../../../../demo/house/services';
import { Group } from './group';
import { GroupService } from './group.service';
import { TestBox, connectTo } from '../../../testing/test-box';

const HOME = 'fim:group:root';

describe('Group', () => {
  let box: TestBox;
  let group: Group;

  beforeEach(async () => {
    const home = room('Home', [device('LIGHT', 'Lamp', { isOn: false })]);
    box = new TestBox('BOX1', structuredClone([...build(home), ...services()]));
    connectTo(box);
    const groups = TestBed.inject(GroupService);
    await box.login();
    await groups.reset();
    group = groups.getApiItemService().find(HOME)!;
  });

  it('shows light at once, and open shutters once the box has agreed', async () => {
    const light = group.switchOn();
    expect(group.information.value).toMatchObject({ isOn: true });
    await light;
    expect(box.home.get('fim:device:lamp').properties).toMatchObject({ isOn: true });

    const shutters = group.open();
    expect(group.information.value!.isOpen).toBeUndefined();
    await shutters;
    expect(group.information.value).toMatchObject({ isOpen: true });

    box.faults.add({ path: '/operations/close', status: 500 });
    await expect(group.close()).rejects.toMatchObject({ status: 500 });
    expect(group.information.value).toMatchObject({ isOpen: true });
  });

  it('changes its data key by key', async () => {
    await group.updateItemData({ image: 'tn-icon-home' });
    await group.setBackgroundPicture('picture-1');
    await group.removeItemDataByKey(['image']);
    expect(box.home.get(HOME).properties['itemData']).toEqual({
      backgroundResourceId: 'picture-1',
    });
  });

  it('is stored without the objects of its members', () => {
    group.takeReport({ devices: [], groups: [group] });
    expect(JSON.parse(JSON.stringify(group))).toEqual({
      id: HOME,
      information: expect.not.objectContaining({ groups: expect.anything() }),
    });
    expect(new Group('new').toJSON()).toEqual({ id: 'new', information: {} });
  });
});
