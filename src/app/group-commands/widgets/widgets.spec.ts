/*
 * Tests the three widgets against a simulated box, from the press of a button to the request and
 * the changed look. `show` logs in, renders a widget for a whole floor and returns the means to
 * tap, to let time pass and to read the operations sent. The cases depend on timing, because the
 * box reports new states later than it takes the commands.
 */
import { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { watchGroups } from '../../../../demo/box/group-members';
import { provideViews } from '../../../testing/provide-views';
import { setInputs } from '../../../testing/set-inputs';
import { TestBox, connectTo, wait } from '../../../testing/test-box';
import { GroupLightsWidgetComponent } from './group-lights-widget.component';
import { GroupShuttersWidgetComponent } from './group-shutters-widget.component';
import { GroupThermostatsWidgetComponent } from './group-thermostats-widget.component';

const FLOOR = 'fim:group:ground-floor';

async function show(view: Type<unknown>) {
  const box = new TestBox();
  TestBed.configureTestingModule({
    providers: [provideViews()],
  });
  connectTo(box);
  watchGroups(box.home);
  await box.login();
  const fixture = TestBed.createComponent(view);
  const element: HTMLElement = fixture.nativeElement;
  // Waits first and renders afterwards, so that whatever arrived in the meantime is in the
  // element.
  const pass = async (time: number) => {
    await wait(time);
    fixture.detectChanges();
  };
  setInputs(fixture, { widget: { type: 'GROUP_WIDGET', groupId: FLOOR } });
  await pass(1000);
  // What the first rendering sets off can only show after a second round.
  await pass(1000);
  return {
    box,
    element,
    pass,
    // Finds buttons by their label, which here is the translation key; a missing button makes the
    // test fail. The 400 ms count towards the times that a test measures.
    tap: async (label: string) => {
      element.querySelector<HTMLElement>(`button[aria-label="${label}"]`)!.click();
      await pass(400);
    },
    // Splitting a request that ends in `/operations/switchOn` gives two parts, and `slice(1)`
    // keeps `switchOn`. A request for something else gives one part and so adds nothing.
    sent: () => box.requests.flatMap((request) => request.split(`${FLOOR}/operations/`).slice(1)),
  };
}

describe('the widgets of group commands', () => {
  it('asks what is meant while lights are on, and switches them on at once while none is', async () => {
    const { element, tap, sent } = await show(GroupLightsWidgetComponent);
    // The floor starts with lights on, so this opens the choice, BACK closes it and the next tap
    // opens it again, all without a command.
    await tap('GROUP_LIGHTS');
    await tap('BACK');
    await tap('GROUP_LIGHTS');
    expect(sent()).toEqual([]);

    await tap('GROUP_COMMANDS.ALL_ON');
    expect(element.querySelector('gc-group-lights-buttons')).toBeNull();
    await tap('GROUP_LIGHTS');
    await tap('GROUP_COMMANDS.ALL_OFF');
    // After ALL_OFF no light is on, so this single tap sends the last `switchOn` without asking.
    await tap('GROUP_LIGHTS');
    expect(sent()).toEqual(['switchOn', 'switchOff', 'switchOn']);
  });

  it.each([
    [false, 'unknown'],
    [true, 'activated'],
  ])('shows lights of which one is unknown and another on: %s as %s', async (isOn, look) => {
    const { box, element, pass } = await show(GroupLightsWidgetComponent);
    box.home.change(box.home.get(FLOOR), { isOn, isLightStateKnown: false });
    await pass(1000);
    const { classList } = element.querySelector('tn-round-button')!;
    // Keeps those of the two classes that the button has, so the test also fails if both are set.
    expect(['unknown', 'activated'].filter((name) => classList.contains(name))).toEqual([look]);
  });

  it('shows shutters as closed only once the box says that all are', async () => {
    const { element, tap, pass, sent } = await show(GroupShuttersWidgetComponent);
    await tap('SHUTTER_CONTROLS.CLOSE');
    // The command is out, but the shutters have not yet been reported as closed, so the half ring
    // must still be there.
    expect(element.querySelector('.halfBorder')).not.toBeNull();
    await pass(11_000);
    expect(element.querySelector('.halfBorder')).toBeNull();
    expect(sent()).toEqual(['close']);
  });

  it('confirms a mode for the full time after the last choice, unless the box refuses', async () => {
    const { box, element, tap, pass } = await show(GroupThermostatsWidgetComponent);
    const isConfirmed = () => element.textContent.includes('COMMAND_SENT');
    await tap('COMFORT');
    await pass(2000);
    await tap('ECONOMY');
    await pass(2000);
    // About 4.8 seconds have passed since COMFORT but only 2.4 since ECONOMY, so the second choice
    // must have restarted the time. One second later, at 3.4, the notice is gone.
    expect(isConfirmed()).toBe(true);
    await pass(1000);
    expect(isConfirmed()).toBe(false);

    // Added only now, so that the choices above succeed. The earlier notice has already gone and
    // cannot be mistaken for a new one.
    box.faults.add({ path: 'switchToOperatingMode', status: 500, code: 50222 });
    await tap('COMFORT');
    expect(isConfirmed()).toBe(false);
  });
});
