import { TestBed } from '@angular/core/testing';
import { Homestatus } from './homestatus';
import { HomestatusManagerService } from './homestatus-manager.service';
import { TestBox, connectTo } from '../../../testing/test-box';

const MANAGER = 'fim:automation:HomeStatusManager';

describe('HomestatusManagerService', () => {
  let box: TestBox;
  let statuses: HomestatusManagerService;
  let list: () => Homestatus[];

  beforeEach(async () => {
    box = new TestBox();
    connectTo(box);
    statuses = TestBed.inject(HomestatusManagerService);
    await box.login();
    await statuses.reset();
    const items$ = statuses.getAllItems();
    list = () => {
      let items: Homestatus[] = [];
      items$.subscribe((value) => (items = value)).unsubscribe();
      return items;
    };
  });

  const current = () =>
    list()
      .filter(({ information }) => information.value!.state === 'ACTIVE')
      .map(({ id }) => id);

  it('follows the status that becomes the current one', async () => {
    const next = list().find(({ id }) => !current().includes(id))!;

    await statuses.setCurrentHomeStatus(next.id);

    expect(current()).toEqual([next.id]);
    expect(await statuses.getCurrentHomeStatusUID()).toBe(next.id);
    expect(box.requests).toContain(`PUT /m2m/fim/items/${MANAGER}/operations/setCurrentHomeStatus`);
  });

  it('shows the sequences of a status when the box reports them', async () => {
    const [status] = list();
    const evening = 'fim:automation:Sequence:good-night';
    box.faults.add({ path: 'addSequenceToPlay', status: 500, times: 1 });
    await expect(status.addSequenceToPlay(evening)).rejects.toBeTruthy();
    expect(status.information.value!.sequencesToPlay).not.toContain(evening);
    await status.addSequenceToPlay(evening);
    expect(status.information.value!.sequencesToPlay).toContain(evening);
    await status.removeSequenceToPlay(evening);
    expect(status.information.value!.sequencesToPlay).not.toContain(evening);
  });

  it('emits for every change, but takes over only some properties', () => {
    const [status] = list();
    const before = status.information.value;
    const seen = vi.fn();
    status.information.subscribe(seen);
    box.home.change(box.home.get(status.id), { triggers: [{ type: 'CALENDAR' }] });
    expect(seen).toHaveBeenCalledTimes(2);
    expect(status.information.value).toEqual(before);
  });

  it('keeps to home statuses, and drops those that are gone', async () => {
    const [first, ...others] = list();
    box.home.add({ id: 'tale', type: 'AUTOMATION', properties: { automationType: 'SEQUENCE' } });
    expect(list()).toEqual([first, ...others]);
    box.home.remove(first.id);
    expect(list()).toEqual(others);
  });
});
