/*
 * Runs the presence simulation service against a simulated box and compares the state it publishes
 * with the expected one. A test sets properties of the service's item, delays or refuses requests
 * and logs in; later changes reach the service as real-time events through report. The order of
 * these steps decides which source comes first, a read, an event or the outcome of a command, and
 * most expectations depend on which of them has to win.
 */
import { TestBed } from '@angular/core/testing';
import { PresenceSimulationService } from './presence-simulation.service';
import { TestBox, connectTo, wait } from '../../../testing/test-box';

const SERVICE = 'fim:presencesimulation:service';
const OFF = { visible: false, available: false, enabled: false, hasDevices: false };
const ON = { visible: true, available: true, enabled: true, hasDevices: true };

describe('PresenceSimulationService', () => {
  let box: TestBox;
  let simulation: PresenceSimulationService;

  beforeEach(() => {
    box = new TestBox();
    connectTo(box);
    simulation = TestBed.inject(PresenceSimulationService);
  });

  const state = () => simulation.presenceSimulationState.value;
  const report = (changes: object) => box.home.change(box.home.get(SERVICE), { ...changes });

  async function logIn(properties: object = {}): Promise<void> {
    // Assigned directly rather than through home.change, so the service has to learn these values
    // from its own reads and not from an event.
    Object.assign(box.home.get(SERVICE).properties, properties);
    await box.login();
    void simulation.initPresenceSimulationState();
    await wait();
  }

  it.each([
    [{ enabled: true, selectedDevices: ['lamp'] }, ON],
    [
      { enabled: true, selectedDevices: [] },
      { ...ON, hasDevices: false },
    ],
    [
      { enabled: false, selectedDevices: null },
      { ...OFF, available: true },
    ],
  ])('reads %j', async (properties, expected) => {
    await logIn(properties);
    expect(state()).toEqual(expected);
  });

  it('asks only once the user is known', async () => {
    box.faults.add({ path: 'getCurrentUserSettings', delay: 1000 });
    await logIn();
    expect(box.requests.filter((line) => line.includes(SERVICE))).toEqual([]);
    await wait(1000);
    expect(state().available).toBe(true);
  });

  it.each([
    ['until the box answers', 500, ON],
    ['no more, until the next connection, when the box has no such service', 404, OFF],
  ])('asks %s', async (_, status, expected) => {
    for (const property of ['enabled', 'selectedDevices']) {
      box.faults.add({ path: `${SERVICE}/properties/${property}`, status, times: 1 });
    }
    await logIn({ enabled: true });
    expect(state()).toEqual(OFF);
    await wait(1000);
    expect(state()).toEqual(expected);
    // Nothing calls initPresenceSimulationState again: the subscription made in logIn has to read
    // anew on the next connection, which turns the 404 case from OFF to ON.
    await box.login();
    await wait();
    expect(state()).toEqual(ON);
  });

  it('believes the box’s latest report while it still waits for the devices', async () => {
    box.faults.add({ path: 'selectedDevices', delay: 1000 });
    await logIn({ enabled: true });
    expect(state()).toEqual({ ...ON, hasDevices: false });
    report({ enabled: false });
    await wait(1000);
    expect(state()).toEqual({ ...OFF, available: true, hasDevices: true });
  });

  it('is available when it is switched on while it is read', async () => {
    box.faults.add({ path: 'properties/enabled', delay: 1000 });
    await logIn({ enabled: false });
    // This event wins the race against the delayed read. It has to pass through the reading too,
    // since handleEvent alone sets visible and enabled but leaves available false.
    report({ enabled: true });
    await wait(1000);
    expect(state()).toEqual(ON);
  });

  it('shows a switch at once, and takes it back when the box refuses', async () => {
    await logIn({ enabled: false });
    const before = state();
    box.faults.add({ path: 'operations/enable', status: 500 });
    const done = simulation.enablePresenceSimulation();
    expect(state()).toEqual({ ...before, enabled: true });
    await done;
    expect(state()).toEqual(before);
  });

  it('asks the box when the answer to a switch was lost', async () => {
    await logIn({ enabled: false });
    box.faults.add({ path: 'operations/enable', status: 504, delay: 500 });
    void simulation.enablePresenceSimulation();
    // The box has switched on although the request fails. Going back to the former state isn't
    // enough, so the service reads again and finds enabled true.
    report({ enabled: true });
    await wait(1000);
    expect(state()).toEqual(ON);
  });

  it('leaves the state of the next login alone when a switch fails late', async () => {
    await logIn({ enabled: false });
    box.faults.add({ path: 'operations/enable', status: 500, delay: 1000 });
    void simulation.enablePresenceSimulation();
    // Clears the subscription that the pending command remembers. On failure the two differ, so
    // the former state, with available true, isn't restored.
    simulation.reset();
    await wait(1000);
    expect(state()).toEqual(OFF);
  });

  it('follows the box', async () => {
    await logIn({ enabled: false });
    report({ enabled: true });
    expect(state()).toEqual(ON);
    // Stands for a closed notice. The report that follows is about the devices, so it must not
    // open it again.
    simulation.updatePresenceSimulationState({ visible: false });
    report({ selectedDevices: [] });
    expect(state()).toEqual({ ...ON, visible: false, hasDevices: false });
  });
});
