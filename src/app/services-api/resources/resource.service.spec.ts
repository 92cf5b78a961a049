/*
 * Checks how ResourceService lists, follows, removes and uploads recordings, against a simulated
 * box that holds 60 pictures of one camera. With pages of 50, the first request leaves ten for the
 * second. The gallery tests subscribe once and compare the latest list in `shown` after scrolling,
 * after events from the box and after refused requests. The remaining tests are about single
 * resources: neighbours, shared objects, URLs and the id of an upload.
 */
import { TestBed } from '@angular/core/testing';
import { BehaviorSubject, Subject, firstValueFrom, of } from 'rxjs';
import { Properties } from '../../../../demo/box/home';
import { furnish } from '../../../../demo/house';
import { resource } from '../../../../demo/house/recordings';
import { ResourceService as ResourceClient } from '../../../../codegen/resources/resource.service';
import { InfiniteScroll, ResourceMetadata, ResourceService } from './resource.service';
import { TestBox, connectTo, wait } from '../../../testing/test-box';

/**
 * Time of the newest recording. Each further one is a millisecond older, so r0 comes first and r59
 * last.
 */
const NOW = 1_750_000_000_000;

describe('ResourceService', () => {
  let box: TestBox;
  let resources: ResourceService;

  beforeEach(async () => {
    // The demo house's own resources are left out, so that positions and counts in the tests are
    // exact.
    box = new TestBox('BOX1', [
      ...furnish().filter(({ type }) => type !== 'RESOURCE'),
      ...Array.from({ length: 60 }, (_, index) =>
        recording(`r${index}`, { itemTimestamp: NOW - index }),
      ),
    ]);
    connectTo(box);
    resources = TestBed.inject(ResourceService);
    await box.login();
  });

  const recording = (id: string, properties: Properties = {}) =>
    resource(id, { resourceType: 'IMG', associatedItemUID: 'camera', ...properties });
  /** Stores a recording and its thumbnail, as a camera does. */
  const record = (id: string, properties?: Properties) => {
    // The recording must be stored before its thumbnail, because the thumbnail's event makes the
    // service read the recording. For an id that exists, such as r3, only the thumbnail is added.
    if (!box.home.find(id)) box.home.add(recording(id, properties));
    box.home.add(resource(`${id}-small`, { resourceType: 'THUMBNAIL', associatedItemUID: id }));
  };
  const pages = () => box.requests.filter((request) => request.includes('getSortedResources'));

  describe('The gallery of a camera', () => {
    let type$: BehaviorSubject<string>;
    let scroll$: Subject<InfiniteScroll>;
    let shown: string[];

    beforeEach(async () => {
      // Neither IMG nor VIDEO, so the service sends no type to the box and filters none out.
      type$ = new BehaviorSubject('ALL_TYPES');
      scroll$ = new Subject();
      resources
        .getResources(type$, scroll$, 'camera')
        .subscribe((list) => (shown = list.map(({ id }) => id)));
      await wait();
    });

    // The scroll element is told only after the longer list has been emitted, hence 60 and not 50.
    // The slice spans the border between the two pages and shows that they join without a gap.
    it('grows by a page at its end', async () => {
      expect(shown).toHaveLength(50);
      const seen: number[] = [];
      scroll$.next({ complete: () => seen.push(shown.length) });
      await wait();
      expect(seen).toEqual([60]);
      expect(shown.slice(49, 52)).toEqual(['r49', 'r50', 'r51']);
    });

    // A refused page counts as empty: the list stays at 50, complete() is still called, and the
    // stream lives on, so the next scroll asks for the same offset again.
    it('ends the search for more when the box refuses, and tries again', async () => {
      const complete = vi.fn();
      box.faults.add({ path: 'getSortedResources', status: 500, times: 1 });
      scroll$.next({ complete });
      await wait();
      expect([complete.mock.calls.length, shown.length]).toEqual([1, 50]);
      scroll$.next({ complete });
      await wait();
      expect([complete.mock.calls.length, shown.length]).toEqual([2, 60]);
    });

    // Each new recording goes to the front, so the last one comes first. r3 was listed already and
    // only moves there, which gives 50 + 2 = 52 entries. One without a camera id is shown, since
    // it can't be ruled out.
    it('shows what the camera records, once', async () => {
      record('new');
      record('r3');
      record('unknown', { associatedItemUID: null });
      record('of another camera', { associatedItemUID: 'other' });
      await wait();
      expect(shown.slice(0, 5)).toEqual(['unknown', 'r3', 'new', 'r0', 'r1']);
      expect(shown).toHaveLength(52);
      // The offset is now 52, although the box may sort the new entries elsewhere. Entries that a
      // page repeats must be dropped.
      scroll$.next({ complete: vi.fn() });
      await wait();
      expect(shown).toHaveLength(new Set(shown).size);
      expect(shown).toContain('r59');
    });

    it('shows only recordings of the chosen kind', async () => {
      type$.next('VIDEO');
      await wait();
      expect(shown).toEqual([]);
      record('picture');
      record('video', { resourceType: 'VIDEO' });
      await wait();
      expect(shown).toEqual(['video']);
    });

    it('drops what is removed before the box answers, and what the box removes', async () => {
      const done = resources.removeResources(['r0', 'r2']);
      // There is no wait before this check, because the ids are announced to the list before the
      // request is sent.
      expect(shown.slice(0, 3)).toEqual(['r1', 'r3', 'r4']);
      await done;
      expect(box.home.find('r2')).toBeUndefined();
      box.home.remove('r1');
      expect(shown[0]).toBe('r3');
    });

    // After the refusal the list is read again up to at least its last length, 58. One page of 50
    // is too short for that, so a second is read, and r52 is back at index 52.
    it('shows again what the box refuses to remove, in its place', async () => {
      scroll$.next({ complete: vi.fn() });
      await wait();
      box.faults.add({ path: 'operations/remove', status: 500 });
      void resources.removeResources(['r0', 'r52']);
      expect(shown).toHaveLength(58);
      await wait();
      expect([shown.length, shown[0], shown[52]]).toEqual([60, 'r0', 'r52']);
    });

    // Its removal cancels the reading that the thumbnail's event has started, so it doesn't reach
    // the list.
    it('leaves out a recording that is removed before it is read', async () => {
      record('short');
      box.home.remove('short');
      await wait();
      expect(shown[0]).toBe('r0');
    });
  });

  // Each search asks for one entry at the wanted index, so four searches make four requests. Index
  // 60 lies past the last recording and gives null.
  it('finds the neighbours of a recording', async () => {
    expect(await resources.getResourceId('camera', 'IMG', 0)).toBe('r0');
    expect(await resources.getNextResourceId('camera', 'IMG', 4)).toBe('r5');
    expect(await resources.getPreviousResourceId('camera', 'IMG', 4)).toBe('r3');
    expect(await resources.getNextResourceId('camera', 'IMG', 59)).toBeNull();
    expect(pages()).toHaveLength(4);
  });

  // The object exists before its information has arrived. The list and later events must fill this
  // same object, since screens may already hold it.
  it('keeps one object for each resource, current with the box', async () => {
    const one = resources.get('r1');
    expect(one.information.value).toBeNull();
    const [listed] = await firstValueFrom(resources.getSortedResources('camera', 'IMG', 1, 1));
    expect(listed).toBe(one);
    box.home.change(box.home.get('r1'), { 'item.timestamp': 5 });
    expect(one.information.value).toMatchObject({ resourceType: 'IMG', itemTimestamp: 5 });
    expect(await resources.loadItem(resources.get('none'))).toBeNull();
  });

  // Slashes in an id are encoded, so it stays a single part of the path and can't lead to another
  // folder.
  it('tells where a file lies, whatever its id', () => {
    expect(resources.generateResourceURL('a/../b')).toBe(
      'http://box1.home/API/management/resources/download/a%2F..%2Fb',
    );
    expect(resources.get('r1').generateThumbnail()).toBe(
      'http://box1.home/API/management/resources/thumbnail/r1',
    );
  });

  // The same id as quoted text, bare text, in brackets, as an object and with a line break. A
  // leftover character would make upload() return a different resource.
  it.each(['"r1"', 'r1', "'r1'", '[r1]', '{"id":"r1"}', 'r1\n'])(
    'reads the new id from the answer %j',
    async (answer) => {
      // This spy only records the call and lets it through; the answer is replaced one level
      // below, in request().
      const addResources = vi.spyOn(TestBed.inject(ResourceClient), 'addResources');
      vi.spyOn(TestBed.inject(ResourceClient), 'request').mockReturnValue(of(answer));
      const picture = new Blob();
      const metadata = { fileName: 'groupBackground1' } as ResourceMetadata;
      const uploaded = await firstValueFrom(resources.upload(picture, metadata));
      expect(uploaded).toBe(resources.get('r1'));
      expect(addResources).toHaveBeenCalledWith('{"fileName":"groupBackground1"}', picture);
    },
  );
});
