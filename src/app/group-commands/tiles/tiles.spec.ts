/*
 * Tests the list tiles against a simulated box and a tablet service that merely records what is
 * opened. `show` prepares the box, logs in and renders one tile; `opened` adds a tap and a long
 * press and returns the record. The cases cover the pages opened, the look and label of the
 * lights, and tiles that ignore gestures.
 */
import { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideViews } from '../../../testing/provide-views';
import { setInputs } from '../../../testing/set-inputs';
import { TestBox, connectTo, wait } from '../../../testing/test-box';
import { GroupService } from '../../services-api/groups/group.service';
import { TabletService } from '../../tablet.service';
import {
  GroupLightsItemComponent,
  GroupShuttersItemComponent,
  GroupThermostatsItemComponent,
} from './group-command-items';
import { GroupItemComponent } from './group-item.component';

const FLOOR = 'fim:group:ground-floor';
const ROOM = `${FLOOR}.kitchen`;

/** Returns the tile's button, and the pages that it opens. */
async function show(
  view: Type<unknown>,
  inputs: Record<string, unknown>,
  state: Record<string, unknown> = {},
) {
  const box = new TestBox();
  // Written before the app connects, so the tile meets this state in its first data and no change
  // has to be reported.
  Object.assign(box.home.get(ROOM).properties, state);
  const panes: unknown[] = [];
  // One recorder serves all three panes, so a test sees a page's name and parameters but not the
  // pane it went to.
  const open = (name: string, parameters: unknown[]) => panes.push([name, ...parameters]);
  TestBed.configureTestingModule({
    providers: [
      provideViews(),
      {
        provide: TabletService,
        useValue: { pushMaster: open, pushDetail: open, pushActions: open },
      },
    ],
  });
  connectTo(box);
  await box.login();
  void TestBed.inject(GroupService).reset(); // as the app does after a login
  const fixture = TestBed.createComponent(view);
  // `inputs` comes last, so a test can replace the `groupId`.
  setInputs(fixture, { groupId: ROOM, ...inputs });
  await wait(1000);
  fixture.detectChanges();
  const button: HTMLElement = fixture.nativeElement.querySelector('button');
  return { button, panes };
}

/** Returns the pages that a tap and a long press on a tile open. */
async function opened(view: Type<unknown>, inputs: Record<string, unknown>) {
  const { button, panes } = await show(view, inputs);
  // The click reaches the template as its `tap`, the dispatched event as its `press`.
  button.click();
  button.dispatchEvent(new Event('press', { bubbles: true }));
  // The room tile pushes its page only after awaiting the path, so the record would be incomplete
  // without this pause.
  await wait(1000);
  return panes;
}

describe('the tiles of a room', () => {
  // The number is the favourite type, expected as the last parameter of the details page.
  it.each([
    ['lights', GroupLightsItemComponent, 2],
    ['shutters', GroupShuttersItemComponent, 3],
    ['thermostats', GroupThermostatsItemComponent, 4],
  ])('open the menu and the details of its %s', async (kind, view, type) => {
    expect(await opened(view, {})).toEqual([
      [`all-${kind}-context-menu`, ROOM],
      ['group-command-details', ROOM, type],
    ]);
  });

  // The rows follow `stateOf` of the lights: off counts only if the state is known, while one
  // light that is on settles the matter even if the state is not.
  it.each([
    [{ isOn: false, isLightStateKnown: true }, 'buttonOff', 'SEQUENCES.OPERATIONS.MODE.OFF'],
    [{ isOn: false, isLightStateKnown: false }, 'unknown', 'UNDEFINED_STATE'],
    [{ isOn: true, isLightStateKnown: false }, 'buttonOn', 'SEQUENCES.OPERATIONS.MODE.ON'],
  ])('show its lights with %j as %s', async (state, look, words) => {
    const { button } = await show(GroupLightsItemComponent, {}, state);
    expect(button.querySelector(`.${look}`)).not.toBeNull();
    expect(button.ariaLabel).toBe(`GROUP_LIGHTS, Kitchen: ${words}`);
  });

  it('open nothing as mere pictures', async () => {
    expect(await opened(GroupLightsItemComponent, { noActionOnClick: true })).toEqual([]);
  });

  // Both gestures lead to the same page, hence the two equal entries.
  it('lead to its page by way of its floor', async () => {
    const page = ['navigation', `${FLOOR}/${ROOM}`];
    expect(await opened(GroupItemComponent, {})).toEqual([page, page]);
  });
});
