/*
 * Runs the whole selector against a test box and plays the page around it: open() logs in, waits
 * for the groups and feeds each emitted path back into the selector's input. The tests tap buttons
 * by their names, then compare the visible names, the path and the picks. They depend on the
 * groups and devices that the test box's home contains.
 */
import { TestBed } from '@angular/core/testing';
import { BehaviorSubject, map } from 'rxjs';
import { watchGroups } from '../../../demo/box/group-members';
import { provideViews } from '../../testing/provide-views';
import { setInputs } from '../../testing/set-inputs';
import { TestBox, connectTo, wait } from '../../testing/test-box';
import { AppModule } from '../app.module';
import { GroupService } from '../services-api/groups/group.service';
import { TavrinoServiceApiModule } from '../services-api/services-api.module';
import { DeviceSelectorComponent } from './device-selector.component';

const UPSTAIRS = 'fim:group:upstairs';
/**
 * A path joins whole ids with slashes, and a nested id repeats its parent's name, so the upstairs
 * id occurs twice in this string.
 */
const BEDROOM = `${UPSTAIRS}/${UPSTAIRS}.bedroom`;

/** Shows a selector in a component that opens each requested group. */
async function open(start: string, inputs = {}) {
  const box = new TestBox();
  watchGroups(box.home);
  TestBed.configureTestingModule({
    imports: [AppModule, TavrinoServiceApiModule],
    providers: [provideViews()],
  });
  connectTo(box);
  const groups = TestBed.inject(GroupService);
  await box.login();
  // Paths are resolved through groups.get at the moment they are emitted, so the groups have to be
  // there before the component subscribes.
  await vi.waitUntil(() => groups.getGroups().value.length, 20_000);

  // Closes the loop: selectGroup writes to it and the selector's input reads from it. flatMap
  // drops ids for which no group is found, so a path without known ids opens the top level.
  const path = new BehaviorSubject(start);
  const fixture = TestBed.createComponent(DeviceSelectorComponent);
  setInputs(fixture, {
    previousGroupsObservable: path.pipe(
      map((ids) => ids.split('/').flatMap((id) => groups.get(id) ?? [])),
    ),
    ...inputs,
  });
  // Devices are noted as bare ids and group commands as objects, in the order of the clicks.
  const picks: unknown[] = [];
  fixture.componentInstance.selectGroup.subscribe((next) => path.next(next));
  fixture.componentInstance.selectDevice.subscribe(({ id }) => picks.push(id));
  fixture.componentInstance.selectGroupCommandType.subscribe((pick) => picks.push(pick));

  // Gives the streams time to deliver, then renders. Names read before this would be those of the
  // former state.
  const settle = async () => {
    await wait(1000);
    fixture.detectChanges();
  };
  await settle();
  // The DOM query also finds buttons inside inert tiles, which a user can't press, so they are
  // filtered out.
  const buttons = () =>
    [...(fixture.nativeElement as HTMLElement).querySelectorAll('button')].filter(
      (button) => !button.closest('[inert]'),
    );
  // An aria-label wins over the text, so icon buttons can be found by their label.
  const names = () =>
    buttons().map((button) => button.getAttribute('aria-label') ?? button.textContent.trim());
  // Clicks the first button with this name. If there is none, indexOf gives -1 and the click fails
  // on undefined, which ends the test.
  const tap = async (name: string) => {
    buttons()[names().indexOf(name)].click();
    await settle();
  };
  return { box, path, picks, names, tap };
}

describe('device selector', () => {
  it('walks down and up, and picks without commanding', async () => {
    const { box, path, picks, names, tap } = await open('');
    // A name that occurs twice would make the set shorter than the list. tap relies on unique
    // names.
    expect(names()).toEqual([...new Set(names())]);
    await tap('Upstairs');
    await tap('Bedroom');
    await tap('Dressing room');
    expect(path.value).toBe(`${BEDROOM}/${UPSTAIRS}.bedroom.dressing-room`);
    // Bedroom is now a walked group, so this tap cuts the path back to it.
    await tap('Bedroom');
    expect(path.value).toBe(BEDROOM);

    await tap('Wardrobe');
    await tap('PICKERS.WHOLE_HOME');
    await tap('GROUP_LIGHTS');
    expect(picks).toEqual([
      'fim:device:upstairs.bedroom.wardrobe',
      { groupCommandType: 'LIGHTS', groupId: 'fim:group:root' },
    ]);
    // Picking must not switch anything: the box may not have received a PUT for a device or a
    // group.
    expect(box.requests.filter((request) => /^PUT .*fim:(device|group)/.test(request))).toEqual([]);
  });

  it('offers only groups when devices are not asked for', async () => {
    const { names } = await open(BEDROOM, { showDevices: false });
    // The order is that of the page: home button, the two walked groups, then the subgroup in the
    // detail view. The wardrobe and the command buttons are gone.
    expect(names()).toEqual(['PICKERS.WHOLE_HOME', 'Upstairs', 'Bedroom', 'Dressing room']);
  });

  it('leaves out what the app can’t show', async () => {
    const { names } = await open('fim:group:garden');
    expect(names()).toContain('Terrace');
    expect(names()).not.toContain('Pool cover');
    expect(names()).not.toContain('Old gate bell');
  });
});
