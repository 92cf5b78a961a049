/*
 * Checks how a Device turns method calls into requests and what its information shows meanwhile.
 * The tests create devices directly, call a command, and look at the shown values before any
 * answer; then they inspect the captured HTTP requests, or answer and refuse them by hand. Fake
 * timers stand in for the pause after which sliders, property writes and edited sequences are
 * sent. Reports from the box are simulated with takeReport for single properties and receive for
 * whole contents, to test which side wins.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { appConfiguration } from '../../app-configuration';
import { Device } from './device';
import { DeviceInformation } from './device-information';
import { ItemClients } from '../items/item-clients';
import { SequenceContent } from '../sequences/sequence-content';
import { QUIET_TIME } from '../items/waiting-writes';

/**
 * A common shape that lets the tables below name a method as a string and pass it whatever
 * arguments the row lists.
 */
type Command = (...args: unknown[]) => Promise<unknown>;

describe('Device', () => {
  let http: HttpTestingController;

  beforeEach(() => {
    // Time must be under control before a device starts a pause; otherwise advancing by QUIET_TIME
    // would have no effect on it.
    vi.useFakeTimers();
    TestBed.configureTestingModule({
      providers: [provideHttpClient(), provideHttpClientTesting()],
    });
    http = TestBed.inject(HttpTestingController);
    // The result is not kept: the call is made for what creating ItemClients sets up, since the
    // devices in these tests are made with "new" and get nothing injected.
    TestBed.inject(ItemClients);
  });
  afterEach(() => vi.useRealTimers());

  // The method is called as a member of the device, so "this" is still the device inside it
  // despite the cast.
  const run = (device: Device, command: string, ...args: unknown[]) =>
    (device[command as keyof Device] as Command)(...args);

  /** The requests since the last call, each as its path after the item's id, and its body. */
  const sent = () =>
    http
      .match(() => true)
      .map(({ request }) => {
        // An operation sends its parameters as "arguments" and a property write sends "value".
        // Testing for the key rather than the content keeps a written false or null from being
        // mistaken for an operation.
        const body = request.body as { arguments?: unknown[]; value?: unknown } | null;
        return [
          request.url.replace('http://localhost/m2m/fim/items/', ''),
          body && 'value' in body ? body.value : body?.arguments,
        ];
      });
  // Lets the pause run out first, so the result also contains writes that were held back.
  const sentLater = () => {
    vi.advanceTimersByTime(QUIET_TIME);
    return sent();
  };
  // Expects exactly one open request, fails it with status 500 and checks that the command's own
  // promise rejects with the same status. Callers can then look at what the device shows after the
  // refusal.
  const refuse = async (done: Promise<unknown>) => {
    http.expectOne(() => true).flush(null, { status: 500, statusText: 'Refused' });
    await expect(done).rejects.toMatchObject({ status: 500 });
  };

  // fronts(true, false) gives two fronts with these states. In FRONTS just the one at index 2 is
  // active, so switching index 1 on and index 2 off are both visible changes.
  const fronts = (...states: boolean[]) => states.map((status) => ({ name: 'front', status }));
  const FRONTS = { shadingFronts: fronts(false, false, true, false) };

  describe('commands', () => {
    // Each row holds the command, its arguments, what it should show at once and, optionally, what
    // the device knew before. An empty third entry means that the command shows nothing, as for
    // "stop", whose effect cannot be told in advance.
    it.each<[string, unknown[], DeviceInformation, DeviceInformation?]>([
      ['switchOn', [], { isOn: true }],
      ['switchOn', [{}], { isOn: true }],
      ['switchOn', [{ anticipate: false }], {}],
      ['switchOff', [], { isOn: false }],
      ['switchOff', [{ anticipate: false }], {}],
      ['launchScene', [], {}],
      ['recordScene', [], {}],
      ['turboOn', [], { isTurboOn: true }],
      ['turboOff', [], { isTurboOn: false }],
      ['setHotWaterMode', ['AUTO'], { hotWaterMode: 'AUTO' }],
      ['open', [], { isOpen: true }],
      ['close', [], { isOpen: false }],
      ['stop', [], {}],
      ['up', [], {}],
      ['down', [], {}],
      ['stepIncreaseSlatsAngle', [], {}],
      ['stepDecreaseSlatsAngle', [], {}],
      ['setAutomatismActivationStatus', [false], { automatismActivationStatus: false }],
      ['activatePresence', [], { isPresent: true }],
      ['activateAbsence', [], { isPresent: false }],
      ['activateAllShadingFronts', [], { shadingFronts: fronts(true, true, true, true) }, FRONTS],
      [
        'deactivateAllShadingFronts',
        [],
        { shadingFronts: fronts(false, false, false, false) },
        FRONTS,
      ],
      ['activateShadingFront', [1], { shadingFronts: fronts(false, true, true, false) }, FRONTS],
      [
        'deactivateShadingFront',
        [2],
        { shadingFronts: fronts(false, false, false, false) },
        FRONTS,
      ],
      ['switchToHeatingMode', [], { heatingCoolingMode: 'HEATING' }],
      ['switchToCoolingMode', [], { heatingCoolingMode: 'COOLING' }],
      ['switchToOperatingMode', ['ECONOMY'], { operatingMode: 'ECONOMY' }],
      ['updateTimeProgram', [{ monday: [] }], { timeProgram: { monday: [] } }],
      ['activateTimeProgram', [], { isTimeProgramActive: true }],
      ['deactivateTimeProgram', [], { isTimeProgramActive: false }],
      ['activateComfortOptimization', [], { isComfortOptimizationActive: true }],
      ['deactivateComfortOptimization', [], { isComfortOptimizationActive: false }],
      ['play', [], { isPlaying: true }],
      ['pause', [], { isPlaying: false }],
      ['playFavoriteById', ['radio'], { isPlaying: true }],
      ['nextTrack', [], {}],
      ['previousTrack', [], {}],
      ['nextSource', [], {}],
      ['previousSource', [], {}],
      ['setMute', [true], { isMute: true }],
      ['setRepeatActive', [true], { isRepeatActive: true }],
      ['setShuffleActive', [true], { isShuffleActive: true }],
      ['moveUp', [5], {}],
      ['moveDown', [5], {}],
      ['moveLeft', [5], {}],
      ['moveRight', [5], {}],
      ['zoomIn', [1], {}],
      ['zoomOut', [1], {}],
      ['updateStreamProfile', ['day', { fps: 5 }], {}],
      ['reapplyConfiguration', [], {}],
      ['wakeCameraUp', [], {}],
      ['enable', [], { enabled: true }],
      ['disable', [], { enabled: false }],
      ['setValueAsString', ['12'], {}],
      ['updateItemData', [{ image: 'lamp' }], {}],
      ['clearCode', [], {}],
      ['doRequest', [], {}],
    ])('%s %j shows %j at once', (command, args, shown, before = {}) => {
      // The name is there to prove that properties outside the command's reach stay as they were.
      const device = new Device('d', { itemName: 'Device', ...before });
      void run(device, command, ...args);
      // Checked right after the call, with no request answered and no time passed.
      expect(device.information.value).toEqual({ itemName: 'Device', ...before, ...shown });
      // The prefix covers switchOn and switchOff but not switchToHeatingMode and its kin. Those
      // two take options such as { anticipate: false } for the display alone, so the box must
      // receive an empty list.
      const values = command.startsWith('switchO') ? [] : args;
      expect(sent()).toEqual([[`d/operations/${command}`, values]]);
    });

    // These are values a user drags, so a request for each step is avoided. The setHsb row also
    // expects colorMode to be merged into itemData while the existing image stays.
    it.each<[string, unknown[], DeviceInformation]>([
      ['setIntensity', [40], { intensity: 40 }],
      ['setPosition', [40], { position: 40 }],
      ['setSlatsAngle', [40], { slatsAngle: 40 }],
      ['setSpeed', [3], { speed: 3 }],
      ['setVolume', [40], { volume: 40 }],
      ['setTemperatureSetpoint', [20.5], { temperatureSetpoint: 20.5 }],
      ['setHsb', [120, 80, 40], { hsb: [120, 80, 40], itemData: { image: 'i', colorMode: 'HSB' } }],
    ])('%s %j shows %j at once and reaches the box after a pause', (command, args, shown) => {
      const device = new Device('d', { itemData: { image: 'i' } });
      void run(device, command, ...args);
      expect(device.information.value).toEqual({ itemData: { image: 'i' }, ...shown });
      // Nothing may leave before the pause has run out, although the new value is already shown.
      expect(sent()).toEqual([]);
      expect(sentLater()).toEqual([[`d/operations/${command}`, args]]);
    });

    // These methods go to the property's own address instead of an operation, and like the sliders
    // they wait for the pause.
    it.each<[string, string, unknown]>([
      ['setPulseDuration', 'pulseDuration', 300],
      ['setMaximumDisplayedFlowValue', 'maximumDisplayedFlowValue', 9000],
      ['setLightPresets', 'lightPresets', [null, { type: 'wt', wt: 10 }]],
    ])('%s writes the property', (command, property, value) => {
      const device = new Device('d', {});
      void run(device, command, value);
      expect(device.information.value).toEqual({ [property]: value });
      expect(sentLater()).toEqual([[`d/properties/${property}`, value]]);
    });

    // The three writes leave at once, without a pause, and the information stays empty: the device
    // waits for the box to report the outcome.
    it('show nothing of a code or of a sequence that the box is asked to switch', () => {
      const device = new Device('d', {});
      void device.setterCode('1234');
      void device.setEnabled(false);
      void device.setExternalAccess(true);
      expect(device.information.value).toEqual({});
      expect(sent()).toEqual([
        ['d/properties/code', '1234'],
        ['d/properties/enabled', false],
        ['d/properties/externalAccess', true],
      ]);
    });

    // A view may pass an options object to whatever command it triggers. The method "open" takes
    // no parameters, so the object must not reach the box as an argument.
    it('leave out what a view hands over besides', () => {
      void run(new Device('d'), 'open', { anticipate: false });
      expect(sent()).toEqual([['d/operations/open', []]]);
    });

    // The device has four fronts, so index 7 does not exist, and it has no list of default
    // setpoints for heating. Both calls must reject before they touch anything.
    it('fail before anything is shown or sent if the device lacks what they change', async () => {
      const device = new Device('d', { heatingCoolingMode: 'HEATING', ...FRONTS });
      const before = device.information.value;
      await expect(device.activateShadingFront(7)).rejects.toThrow();
      await expect(device.setDefaultTemperatureSetpoint('COMFORT', 20)).rejects.toThrow();
      // Comparing with toBe shows that the information is still the same object, so not even an
      // equal copy was emitted.
      expect(device.information.value).toBe(before);
      expect(sentLater()).toEqual([]);
    });

    it('leave no trace when the box refuses, but for what it has told meanwhile', async () => {
      const device = new Device('d', { isOn: false, itemName: 'Lamp' });
      const refused = device.switchOn();
      // This report arrives between the command and its refusal. Undoing must therefore take back
      // isOn alone: restoring a snapshot from before the command would bring the old name "Lamp"
      // back.
      device.takeReport({ itemName: 'Light' });
      expect(device.information.value).toEqual({ isOn: true, itemName: 'Light' });
      await refuse(refused);
      expect(device.information.value).toEqual({ isOn: false, itemName: 'Light' });
    });
  });

  describe('sliders', () => {
    // Intensity and colour wait separately, so 10 and 20 are replaced by 30 while the colour is
    // still sent. The requests follow the order of the calls, so no older slider value reaches the
    // box after the light was switched off.
    it('send the last value of each kind', () => {
      const light = new Device('d');
      for (const intensity of [10, 20, 30]) void light.setIntensity(intensity);
      void light.setHsb(1, 2, 3);
      void light.switchOff();
      expect(sentLater()).toEqual([
        ['d/operations/setIntensity', [30]],
        ['d/operations/setHsb', [1, 2, 3]],
        ['d/operations/switchOff', []],
      ]);
    });

    // Hue and saturation change from 120 and 80 to 31 and 95 to picture the white, while the
    // brightness of 40 is kept. The computed colour is for display: the box receives the
    // percentage and no setHsb.
    it('show the colour of a white and keep the brightness', () => {
      const light = new Device('d', {
        hsb: [120, 80, 40],
        whiteTemperatureMin: 2000,
        whiteTemperatureMax: 6600,
      });
      void light.setWhiteTemperaturePercentage(0);
      expect(light.information.value).toMatchObject({
        whiteTemperaturePercentage: 0,
        hsb: [31, 95, 40],
        itemData: { colorMode: 'WT' },
      });
      expect(sentLater()).toEqual([['d/operations/setWhiteTemperaturePercentage', [0]]]);
    });

    // Without a known hsb there is no colour to adapt, so none may be invented; the percentage and
    // the colour mode are shown alone.
    it('set the white of a light without colours', () => {
      const light = new Device('d', {});
      void light.setWhiteTemperaturePercentage(60);
      expect(light.information.value).toEqual({
        whiteTemperaturePercentage: 60,
        itemData: { colorMode: 'WT' },
      });
      expect(sentLater()).toEqual([['d/operations/setWhiteTemperaturePercentage', [60]]]);
    });

    // The thermostat is cooling, so just the cooling list changes: COMFORT replaces 24 at index 0
    // with 23, and ECONOMY replaces 28 at index 2 with 29 and then 30.
    it('keep a default setpoint for each mode', () => {
      const thermostat = new Device('d', {
        heatingCoolingMode: 'COOLING',
        defaultTemperatureSetpointsHeating: [21, 19, 17, 7],
        defaultTemperatureSetpointsCooling: [24, 26, 28, 35],
      });
      void thermostat.setDefaultTemperatureSetpoint('COMFORT', 23);
      void thermostat.setDefaultTemperatureSetpoint('ECONOMY', 29);
      void thermostat.setDefaultTemperatureSetpoint('ECONOMY', 30);
      // AUTO has no place in the lists, so it alters nothing on display but is still sent.
      void thermostat.setDefaultTemperatureSetpoint('AUTO', 20);
      expect(thermostat.information.value).toMatchObject({
        defaultTemperatureSetpointsHeating: [21, 19, 17, 7],
        defaultTemperatureSetpointsCooling: [23, 26, 30, 35],
      });
      // Each mode has its own pause: ECONOMY 29 gives way to 30, but neither value displaces the
      // one for COMFORT.
      expect(sentLater()).toEqual([
        ['d/operations/setDefaultTemperatureSetpoint', ['COMFORT', 23]],
        ['d/operations/setDefaultTemperatureSetpoint', ['ECONOMY', 30]],
        ['d/operations/setDefaultTemperatureSetpoint', ['AUTO', 20]],
      ]);
    });
  });

  describe('alarms', () => {
    // A null status stands for a zone whose state the box has not told.
    const zones = (...states: (boolean | null)[]) => states.map((status) => ({ status }));

    // Arming can fail or take time, so a state the box has reported is not overwritten by a guess.
    // A missing code is sent as null rather than being left out of the arguments.
    it('show a state that the box has told until it tells another', () => {
      const area = new Device('d', { isArmed: false });
      void area.arm('1234');
      void area.disarm();
      expect(area.information.value).toEqual({ isArmed: false });
      expect(sent()).toEqual([
        ['d/operations/arm', ['1234']],
        ['d/operations/disarm', [null]],
      ]);
    });

    // While the state is unknown there is no report to contradict, so the expected one is shown. A
    // refusal has to restore null and not false, which would claim that the area is disarmed.
    it('are unknown again when the box refuses to arm them', async () => {
      const area = new Device('d', { isArmed: null });
      const done = area.arm('0000');
      expect(area.information.value).toEqual({ isArmed: true });
      await refuse(done);
      expect(area.information.value).toEqual({ isArmed: null });
    });

    it('keep what the box told while it was asked', async () => {
      const area = new Device('d', { isArmed: null });
      const done = area.arm('0000');
      // The box reports false while the command is open. The refusal then has to leave this report
      // alone instead of going back to the earlier null.
      area.takeReport({ isArmed: false });
      await refuse(done);
      expect(area.information.value).toEqual({ isArmed: false });
    });

    // The overall state is null, so the zones may show what was asked: index 1 goes from false to
    // true and index 2 from true to false. Index 0 stays unknown throughout.
    it('show one zone armed while nothing is known, unless the box refuses', async () => {
      const central = new Device('d', {
        isArmedAggregate: null,
        alarmZones: zones(null, false, true),
      });
      const done = central.armZone(1, '0000');
      void central.disarmZone(2, '1234');
      expect(central.information.value!.alarmZones).toEqual(zones(null, true, false));
      // Both requests are taken out here but only the first is answered, so the disarming of zone
      // 2 stays open.
      const [armZone] = http.match(() => true);
      expect(armZone.request.body).toEqual({ arguments: [1, '0000'] });
      armZone.flush(null, { status: 403, statusText: 'Forbidden' });
      await expect(done).rejects.toBeTruthy();
      // Zone 1 returns to false, while zone 2 keeps the value of its own command: refusing one
      // zone must not reset the whole list.
      expect(central.information.value!.alarmZones).toEqual(zones(null, false, false));
    });

    // In the first row index 5 lies beyond the single zone; in the second the overall state is
    // known, so nothing may be anticipated.
    it.each<[string, number, DeviceInformation]>([
      ['that does not exist', 5, { isArmedAggregate: null, alarmZones: zones(false) }],
      ['of a known alarm', 0, { isArmedAggregate: 'FULLY_DISARMED', alarmZones: zones(false) }],
    ])('show nothing of a zone %s', (_, zone, information) => {
      const central = new Device('d', information);
      void central.armZone(zone, '1234');
      // The same object is expected, which means that nothing was emitted. The command is sent all
      // the same, leaving the decision to the box.
      expect(central.information.value).toBe(information);
      expect(sent()).toEqual([['d/operations/armZone', [zone, '1234']]]);
    });

    // The complete answer is passed through, including the retry counter, so that the caller can
    // tell a wrong code from a failed request.
    it('hand on what the box says of a code', async () => {
      const answer = { result: { status: false, retryCounter: 2 } };
      const done = new Device('d').checkCode('1234');
      http.expectOne(({ url }) => url.endsWith('/operations/checkCode')).flush(answer);
      expect(await done).toEqual(answer);
    });
  });

  describe('cameras', () => {
    // For isZoom a null value, a missing value and an empty answer all count as "no", so callers
    // get a plain boolean. For isProfiles null is handed on unchanged.
    it.each([
      ['isZoom', { value: true }, true],
      ['isZoom', { value: null }, false],
      ['isZoom', {}, false],
      ['isZoom', null, false],
      ['isProfiles', { value: null }, null],
    ])('%s reads %j as %j', async (capability, answer, expected) => {
      const done = run(new Device('d'), capability);
      http.expectOne(({ url }) => url.endsWith(`/d/properties/${capability}`)).flush(answer);
      expect(await done).toBe(expected);
    });

    it('tell where their pictures are', async () => {
      const camera = new Device('d');
      // The promise is kept and awaited later because the request must be answered by hand first.
      // The second argument, left out here, is sent as an empty object, whereas getVideoURL below
      // sends the null it is given.
      const address = camera.getImageURL(true);
      const image = http.expectOne(({ url }) => url.endsWith('/operations/getImageURL'));
      expect(image.request.body).toEqual({ arguments: [true, {}] });
      image.flush({ result: 'http://box/image' });
      expect(await address).toBe('http://box/image');
      void camera.getVideoURL(false, null);
      expect(sent()).toEqual([['d/operations/getVideoURL', [false, null]]]);
    });
  });

  describe('sequences', () => {
    // The limits come from the configuration, so the tests stay valid when they are adjusted.
    const { maximumActions, maximumConditions, maximumTriggers } = appConfiguration;
    const list = (length: number) => Array.from({ length }, (_, index) => ({ index }));
    // The result is one condition with many inside it. The limit counts the inner ones:
    // nested(maximumConditions) is accepted and one more is refused, although the outer list has
    // length 1 in both cases.
    const nested = (length: number) => [{ configurationConditions: { conditions: list(length) } }];
    const stored: SequenceContent = {
      itemName: 'Evening',
      triggers: list(1),
      conditions: nested(30),
      actions: list(2),
    };
    const edited: SequenceContent = {
      itemName: 'Night',
      triggers: list(maximumTriggers),
      conditions: nested(maximumConditions),
      actions: list(maximumActions),
    };

    it('are saved once the user pauses, up to their limits', () => {
      const sequence = new Device('d', { ...stored, enabled: true });
      void sequence.updateSequence({ ...edited, itemName: 'Ni' });
      void sequence.updateSequence(edited);
      // This last edit exceeds the limit and is dropped. It must neither be shown nor replace the
      // valid edit that is still waiting.
      void sequence.updateSequence({ ...edited, actions: list(maximumActions + 1) });
      // The content is replaced by the edit, while enabled, which is no part of it, is kept.
      expect(sequence.information.value).toEqual({ ...edited, enabled: true });
      expect(sentLater()).toEqual([
        [
          'fim:automation:SequenceAdmin/operations/update',
          ['d', 'Night', edited.triggers, edited.conditions, edited.actions],
        ],
      ]);
    });

    it('stay as edited until the box has reported them, whatever it reports before', () => {
      const sequence = new Device('d', { ...stored });
      // Mimics the box repeating the old content together with a change elsewhere. The old name
      // must not displace the edit, but enabled: false must come through.
      const report = () => sequence.receive({ ...stored, enabled: false });
      void sequence.updateSequence(edited);
      report();
      expect(sequence.information.value).toEqual({ ...edited, enabled: false });
      // From here the save is under way but unanswered, and a report of the old content still has
      // to be ignored.
      vi.advanceTimersByTime(QUIET_TIME);
      report();
      expect(sequence.information.value?.itemName).toBe('Night');
      // An answer alone does not end the protection, because a report sent before the save may
      // still arrive after it.
      http.expectOne(() => true).flush({});
      report();
      expect(sequence.information.value?.itemName).toBe('Night');
      // Now the box has reported the edit itself, so from here on its reports count again, even
      // one that brings "Evening" back.
      sequence.receive({ ...edited });
      report();
      expect(sequence.information.value?.itemName).toBe('Evening');
    });

    it('are as the box holds them after a refused save, and follow what it reports', async () => {
      const sequence = new Device('d', { ...stored });
      const outcome = sequence.updateSequence(edited);
      vi.advanceTimersByTime(QUIET_TIME);
      await refuse(outcome);
      expect(sequence.information.value).toEqual(stored);
      // After the refusal nothing is being protected any more, so a report is taken over directly.
      sequence.receive({ ...edited });
      expect(sequence.information.value?.itemName).toBe('Night');
    });

    it('are saved one after the other, and the late report of the first undoes nothing', () => {
      const sequence = new Device('d', { ...stored });
      // Both pauses run out without an answer in between. The second save has to wait for the
      // first, otherwise the expectation of a single request below would fail.
      for (const itemName of ['First', 'Second']) {
        void sequence.updateSequence({ ...edited, itemName });
        vi.advanceTimersByTime(QUIET_TIME);
      }
      http.expectOne(() => true).flush({});
      // This is the late report of the first save. The second edit is still on its way, so
      // "Second" must stay on display.
      sequence.receive({ ...edited, itemName: 'First' });
      http.expectOne(({ body }) => JSON.stringify(body).includes('Second')).flush({});
      expect(sequence.information.value?.itemName).toBe('Second');
    });

    // In the first row both actions and triggers are over their limits, and the error has to name
    // the actions; the other rows exceed one limit each.
    it.each<[string, string, Partial<SequenceContent>]>([
      [
        'actions before triggers',
        'ACTIONS',
        { actions: list(maximumActions + 1), triggers: list(maximumTriggers + 1) },
      ],
      ['triggers', 'TRIGGERS', { triggers: list(maximumTriggers + 1) }],
      ['conditions', 'CONDITIONS', { conditions: nested(maximumConditions + 1) }],
    ])('refuse too many %s, and keep what is stored', async (_, key, changes) => {
      const sequence = new Device('d', { ...stored } as DeviceInformation);
      const seen = vi.fn();
      sequence.information.subscribe(seen);
      await sequence.updateSequence({ ...edited, ...changes });
      // One call comes from subscribing and the second from the refusal. The repeated emission
      // matters although the content is unchanged: it lets a view that already shows the edit
      // return to what is stored.
      expect(seen).toHaveBeenCalledTimes(2);
      expect(sequence.information.value).toEqual(stored);
      // The awaited call above resolves instead of rejecting, so the shared error service is where
      // the user learns which limit was exceeded.
      expect(Device.errorService.error.value?.code).toBe(`SEQUENCES.MAXIMUM_${key}`);
      expect(sentLater()).toEqual([]);
    });
  });
});
