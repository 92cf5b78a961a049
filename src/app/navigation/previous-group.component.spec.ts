/*
 * Checks where taps, long presses and the menu key in PreviousGroupComponent lead, by recording
 * the calls to a mocked TabletService. The helper show configures the test bed, renders the
 * component for a given path and orientation, and leaves its element in the shared variable list,
 * so it has to run before rows or any query.
 */
import { CUSTOM_ELEMENTS_SCHEMA } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { BehaviorSubject, of } from 'rxjs';
import { Group } from '../services-api/groups/group';
import { GroupService } from '../services-api/groups/group.service';
import { TabletService } from '../tablet.service';
import { FavoriteComponent } from '../tavrino/menus/favorite/favorite.component';
import { provideGestures } from '../tavrino/gestures/provide-gestures';
import { GroupItemImageComponent } from '../tavrino/icons/group-item-image.component';
import { PreviousGroupComponent } from './previous-group.component';

/**
 * The id also serves as the name, so the expected paths can be read directly.
 */
const group = (id: string) => new Group(id, { itemName: id });
const [home, garden, upstairs, bedroom, wardrobe] = [
  'home',
  'garden',
  'upstairs',
  'bedroom',
  'wardrobe',
].map(group);

describe('PreviousGroupComponent', () => {
  const pushMaster = vi.fn();
  const pushDetail = vi.fn();
  // A BehaviorSubject has a value on subscription, so the component knows the orientation from the
  // start.
  const isTabletLandscape = new BehaviorSubject(false);
  let list: HTMLElement;

  function show(isLandscape: boolean, previousGroups: Group[]): void {
    // The mocks are shared by the tests, so calls from an earlier one must be forgotten.
    vi.clearAllMocks();
    isTabletLandscape.next(isLandscape);
    // The child components are taken out of the imports, and the schema accepts their tags as
    // plain elements. They need no providers then, and tn-group-item-image can still be found by
    // its tag.
    TestBed.configureTestingModule({
      providers: [
        provideGestures(),
        {
          provide: GroupService,
          useValue: { getOrderedSubGroups: () => of([garden, upstairs]) },
        },
        { provide: TabletService, useValue: { isTabletLandscape, pushMaster, pushDetail } },
      ],
    }).overrideComponent(PreviousGroupComponent, {
      remove: { imports: [FavoriteComponent, GroupItemImageComponent] },
      add: { schemas: [CUSTOM_ELEMENTS_SCHEMA] },
    });
    const fixture = TestBed.createComponent(PreviousGroupComponent);
    fixture.componentRef.setInput('previousGroups', previousGroups);
    fixture.componentRef.setInput('homeGroup', home);
    // The component's toObservable emits from an effect. The tick runs it, so the groups of the
    // first level are there when the rows are rendered.
    TestBed.tick();
    fixture.detectChanges();
    list = fixture.nativeElement;
  }
  const rows = () => [...list.querySelectorAll('button')];

  // In the last case upstairs is replaced by the path that starts with it, while garden, which
  // isn't on the path, leads to itself alone.
  it.each<[string, boolean, Group[], string[]]>([
    ['the first level at the top', false, [], ['garden', 'upstairs']],
    [
      'the way on a phone',
      false,
      [upstairs, bedroom, wardrobe],
      ['upstairs', 'upstairs/bedroom', 'upstairs/bedroom/wardrobe'],
    ],
    [
      'the way among the first level on a tablet',
      true,
      [upstairs, bedroom],
      ['garden', 'upstairs', 'upstairs/bedroom'],
    ],
  ])('leads to %s', (_, isLandscape, way, paths) => {
    show(isLandscape, way);
    // The mocked navigation leaves the inputs alone, so the rows stay the same during the clicks.
    rows().forEach((row) => row.click());
    expect(pushMaster.mock.calls).toEqual(paths.map((path) => ['navigation', [path]]));
  });

  it('takes a long press on the picture, and the menu key, as the wish for another one', () => {
    // Set before rendering, so that the time of a long press can be advanced by hand.
    vi.useFakeTimers();
    show(false, []);
    // Plays a press of 500 ms with the click that follows it, and returns the number of calls so
    // far, not those of this press alone.
    const press = (selector: string) => {
      const element = list.querySelector(selector)!;
      element.dispatchEvent(new PointerEvent('pointerdown', { bubbles: true, isPrimary: true }));
      vi.advanceTimersByTime(500);
      element.dispatchEvent(new MouseEvent('click', { bubbles: true, detail: 1 }));
      return pushDetail.mock.calls.length;
    };
    expect(press('span')).toBe(0);
    expect(press('tn-group-item-image')).toBe(1);
    rows()[0].focus();
    rows()[0].dispatchEvent(new KeyboardEvent('keydown', { bubbles: true, key: 'ContextMenu' }));
    rows()[0].dispatchEvent(new MouseEvent('contextmenu', { bubbles: true, button: -1 }));
    // One call comes from the long press and one from the menu key, both for garden in the first
    // row.
    expect(pushDetail.mock.calls).toEqual(
      Array(2).fill(['navigation-group-background', ['garden']]),
    );
    // The clicks that ended the long presses must not have opened a group as well, not even the
    // one on the text.
    expect(pushMaster).not.toHaveBeenCalled();
    vi.useRealTimers();
  });
});
