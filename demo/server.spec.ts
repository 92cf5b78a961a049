/*
 * Tests the demo server from outside, through real HTTP requests and WebSocket connections. Each
 * test starts a server of its own and closes it afterwards, so changes, faults and log entries
 * don't carry over. Commands mostly go through two small helpers; their effects are then read from
 * the answer, from the log or directly from the home of the first box.
 */
import { once } from 'node:events';
import { WebSocket } from 'ws';
import { EVENTS } from './box/box-server';
import { ItemEvent } from './box/home';
import { Demo, startDemo } from './server';
import { basicHeader, PROBE, USERS } from './box/users';

const LAMP = 'fim:device:ground-floor.hall.hall-light';

let demo: Demo;
beforeEach(async () => (demo = await startDemo()));
afterEach(() => demo.close());

/**
 * Sends the body as JSON, or none if it is undefined, and logs in as the first user unless told
 * otherwise. Headers in the last argument override the usual ones.
 */
async function ask(method: string, path: string, body?: unknown, user = USERS[0], more = {}) {
  const answer = await fetch(demo.url + path, {
    method,
    headers: { Authorization: basicHeader(user), 'Content-Type': 'application/json', ...more },
    body: body === undefined ? undefined : JSON.stringify(body),
  });
  // Merges the HTTP status with the fields of the answer, so a test can compare both at once. The
  // answer has to be JSON, or this throws.
  return { status: answer.status, ...(await answer.json()) };
}

const operate = (id: string, name: string, ...args: unknown[]) =>
  ask('PUT', `/m2m/fim/items/${id}/operations/${name}`, { arguments: args });

async function logIn(login: string, password: string): Promise<Response> {
  // The login is encoded here and once more when the body is built, so a space arrives as %2520.
  // Plain logins are the same after the first step.
  const fields = [
    ['u', encodeURI(login)],
    ['p', password],
    ['r', 'on'],
    ['referer', '/system/http'],
  ];
  return fetch(`${demo.url}/system/http/login`, {
    method: 'POST',
    headers: { 'Content-Type': 'application/x-www-form-urlencoded' },
    body: fields.map(([key, value]) => `${key}=${encodeURIComponent(value)}`).join('&'),
  });
}

// Each row names the case and gives the method, path, body and expected status. The rows cover
// unknown targets, wrong arguments, wrong verbs and values of the wrong type.
it.each([
  ['an unknown item', 'PUT', '/m2m/fim/items/nothing/operations/switchOn', { arguments: [] }, 404],
  ['an unknown operation', 'PUT', `/m2m/fim/items/${LAMP}/operations/sing`, { arguments: [] }, 404],
  [
    'what the item can’t do',
    'PUT',
    `/m2m/fim/items/${LAMP}/operations/setIntensity`,
    { arguments: [5] },
    404,
  ],
  [
    'arguments too many',
    'PUT',
    `/m2m/fim/items/${LAMP}/operations/switchOn`,
    { arguments: [1] },
    400,
  ],
  ['a bare body', 'PUT', `/m2m/fim/items/${LAMP}/operations/switchOn`, {}, 400],
  ['the wrong verb', 'POST', `/m2m/fim/items/${LAMP}/operations/switchOn`, { arguments: [] }, 405],
  ['a bare property value', 'PUT', `/m2m/fim/items/${LAMP}/properties/isColor`, true, 400],
  [
    'a property value of another kind',
    'PUT',
    `/m2m/fim/items/${LAMP}/properties/isColor`,
    { value: 'yes' },
    400,
  ],
  [
    'a member that doesn’t exist',
    'PUT',
    '/m2m/fim/items/fim:group:root/operations/addElement',
    { arguments: ['nothing'] },
    404,
  ],
  [
    'an answer to no notification',
    'PUT',
    '/m2m/fim/items/fim:notifications:NotificationAdmin/operations/readNotification',
    { arguments: ['nothing', true] },
    404,
  ],
  [
    'a search for files of no kind',
    'PUT',
    '/m2m/fim/items/fim:resources:admin/operations/getSortedResources',
    { arguments: [{ type: 'ALL_TYPES' }] },
    400,
  ],
  ['an unknown property', 'GET', `/m2m/fim/items/${LAMP}/properties/volume`, undefined, 404],
  ['a broken filter', 'GET', '/m2m/fim/items?filter=(uid=', undefined, 400],
  ['an unknown path', 'GET', '/API/nothing', undefined, 404],
])('refuses %s and notes it', async (_, method, path, body, status) => {
  // Compares the whole answer, so a further field would fail the test.
  expect(await ask(method, path, body)).toEqual({
    status,
    code: 50222,
    description: expect.any(String),
  });
  // The list has one entry, so the request must be logged exactly once, with a reason and the
  // login.
  expect(demo.log.entries).toMatchObject([{ status, refused: expect.any(String), login: 'home' }]);
});

it('lets each user see only what their login allows', async () => {
  const items = '/m2m/fim/items?filter=(functionalItemType=GROUP)';
  expect(await ask('GET', items, undefined, { login: 'home', password: 'wrong' })).toMatchObject({
    status: 401,
  });
  // The password is right this time, but this user may not list items: 403 in place of 401. The
  // manifest is open to the same login.
  expect(await ask('GET', items, undefined, PROBE)).toMatchObject({ status: 403 });
  expect(await ask('GET', '/API/manifest', undefined, PROBE)).toMatchObject({ sn: 'AB12CD34' });
  for (const user of USERS)
    expect(await ask('GET', items, undefined, user)).toMatchObject({ status: 200 });
  expect(JSON.stringify(demo.log.entries)).not.toContain('wrong');
});

it('tells every connected app what a command changed, under either form of the uid', async () => {
  const { login, password } = USERS[2];
  expect((await logIn(login, 'wrong')).status).toBe(401);
  // Keeps the name and value of the cookie and drops attributes such as its path, which don't
  // belong in a request.
  const cookie = (await logIn(login, password)).headers.get('set-cookie')!.split(';')[0];
  const socket = new WebSocket(demo.url.replace('http', 'ws') + EVENTS, { headers: { cookie } });
  await once(socket, 'open');

  const events: ItemEvent[] = [];
  // Listens before the first command is sent, so that no event is missed.
  socket.on('message', (message) => events.push(JSON.parse(String(message))));

  // Sends the uid once with plain colons and once with them percent-encoded; both have to reach
  // the same lamp.
  for (const id of [LAMP, encodeURIComponent(LAMP)]) {
    expect(await operate(id, 'switchOn')).toEqual({ status: 200, result: null });
  }
  // The event writes the property as is.on, although the item holds it as isOn.
  const change = {
    topic: expect.stringMatching(/ItemRemoteEvent\/PROPERTY_CHANGED$/),
    properties: expect.objectContaining({
      id: LAMP,
      functionalItemType: 'DEVICE',
      deviceType: 'LIGHT',
      propertyName: 'is.on',
      propertyValueNew: true,
    }),
  };
  // Events arrive on the socket independently of the answers to the commands, hence the wait. The
  // second command must be told as well, even though the lamp is on by then.
  await vi.waitFor(() => expect(events.slice(0, 2)).toEqual([change, change]));
});

it('opens no event channel without a login', async () => {
  const socket = new WebSocket(demo.url.replace('http', 'ws') + EVENTS);
  // Waiting for the error event normally resolves with it; the catch brings a rejection into the
  // same form, so the next line can read either.
  const [error] = await once(socket, 'error').catch((error) => [error]);
  expect(String(error)).toContain('401');
});

it('lets a group command reach all lights below, less the excluded', async () => {
  const { home } = demo.boxes[0];
  const isOn = (id: string) => home.get(id).properties['isOn'];
  // The lamp is excluded in the group of the hall, while the command goes to the root. The
  // exclusion must therefore hold for commands from groups further up.
  await operate('fim:group:ground-floor.hall', 'excludeElement', LAMP);
  await operate('fim:group:root', 'switchOn');
  expect(isOn('fim:device:upstairs.bathroom.mirror')).toBe(true);
  expect(isOn(LAMP)).toBe(false);
});

// Each row gives a device, an operation, its arguments and the properties expected afterwards.
// Zones are counted from 0, so arming zone 1 arms the second and leaves the alarm partially armed.
// The intensity of the floor lamp ends up as the third number of its colour.
it.each([
  ['upstairs.bathroom.bathroom-fan', 'turboOn', [], { isTurboOn: true }],
  ['ground-floor.living-room.floor-lamp', 'setIntensity', [70], { hsb: [32, 65, 70], isOn: true }],
  [
    'ground-floor.living-room.living-room-heating',
    'switchToOperatingMode',
    ['ECONOMY'],
    { temperatureSetpoint: 17 },
  ],
  ['ground-floor.hall.alarm', 'armZone', [1, '1234'], { isArmedAggregate: 'PARTIALLY_ARMED' }],
  [
    'garden.sun-protection',
    'deactivateShadingFront',
    [1],
    { shadingFronts: expect.arrayContaining([{ name: 'South', status: false }]) },
  ],
])('%s follows %s', async (place, name, args, changed) => {
  const id = `fim:device:${place}`;
  expect(await operate(id, name, ...args)).toMatchObject({ status: 200 });
  expect(demo.boxes[0].home.get(id).properties).toMatchObject(changed);
});

it('takes time to move a shutter, and stops it half way', async () => {
  const { home } = demo.boxes[0];
  const position = () =>
    home.get('fim:device:ground-floor.kitchen.garden-window').properties['position'];
  await operate('fim:group:ground-floor.kitchen', 'close');
  // The shutter moves by 5 every half second, so 10 comes after two steps, and the stop has to
  // arrive before the third.
  await vi.waitFor(() => expect(position()).toBe(10), 2000);
  await operate('fim:group:ground-floor.kitchen', 'stop');
  // Waits longer than the 500 ms of a step, so a shutter still moving would stand at 15.
  await new Promise((done) => setTimeout(done, 700));
  expect(position()).toBe(10);
});

it('plays a sequence as the editor writes it, past what can’t be done', async () => {
  const { home } = demo.boxes[0];
  const admin = 'fim:automation:SequenceAdmin';
  const simulation = 'fim:presencesimulation:service';
  const ceiling = 'fim:device:ground-floor.living-room.ceiling-light';
  // Arguments are written as JSON text inside the configuration, as the shapes of actions require.
  // The name of the operation doubles as the id, so it may occur once in a sequence.
  const action = (type: string, uid: string, action: string, written = '[]') => ({
    id: action,
    type,
    configuration: { action, uid, arguments: written },
  });
  // The first action names a device that the home doesn't have, and the two after it must still
  // run. The intensity is sent as the text "21" and has to end up as the number 21.
  const { result } = await operate(
    admin,
    'createVestrobe',
    'Evening',
    [],
    [],
    [
      action('DEVICE_OPERATION', 'fim:device:sold', 'switchOn'),
      action('DEVICE_OPERATION', ceiling, 'setIntensity', '["21"]'),
      action('PRESENCE_SIMULATION_OPERATION', simulation, 'enable'),
    ],
  );
  await operate(result.uid, 'play');
  // Playing goes on after the answer to the command, so the effects are read once the status is
  // back at IDLE.
  await vi.waitFor(() => expect(home.get(result.uid).properties['status']).toBe('IDLE'), 2000);
  expect(home.get(ceiling).properties['intensity']).toBe(21);
  expect(home.get(simulation).properties['enabled']).toBe(true);
});

it('keeps codes and passwords out of the log', async () => {
  // Sends secrets in three ways: as an argument of an operation, as the value of a property and in
  // the login form.
  await operate('fim:device:ground-floor.hall.alarm', 'arm', '1234');
  await ask('PUT', '/m2m/fim/items/fim:device:garden.garden-camera/properties/code', {
    value: '1234',
  });
  await logIn('home', 'home-secret');
  expect(JSON.stringify(demo.log.entries)).not.toMatch(/1234|home-secret/);
  // The login was refused, and the log still says who tried.
  expect(demo.log.entries.at(-1)).toMatchObject({ login: 'home', status: 401 });
});

it('moves the mark of the current home status with both statuses telling', async () => {
  const events: unknown[] = [];
  demo.boxes[0].home.listen(({ properties }) => {
    if (properties['propertyName'] === 'state')
      events.push([properties['id'], properties['propertyValueNew']]);
  });
  await operate('fim:automation:HomeStatusManager', 'setCurrentHomeStatus', 'fim:automation:night');
  // The old status has to give up the mark before the new one gets it, with no further change of
  // state in between.
  expect(events).toEqual([
    ['fim:automation:at-home', 'INACTIVE'],
    ['fim:automation:night', 'ACTIVE'],
  ]);
});

it('keeps uploaded pictures', async () => {
  const form = new FormData();
  form.set('metadata', '{"associatedItemUID":"fim:group:root"}');
  form.set('file', new Blob(['picture'], { type: 'image/png' }));
  // Sets no content type, because fetch adds the one for forms itself, with the boundary that
  // separates the parts. That is why the JSON helper isn't used here.
  const headers = { Authorization: basicHeader(USERS[0]) };
  const files = `${demo.url}/API/management/resources`;
  // The upload answers with the id as JSON, and the same id fetches the picture back.
  const id = await (await fetch(`${files}/upload`, { method: 'POST', headers, body: form })).json();
  expect(await (await fetch(`${files}/download/${id}`, { headers })).text()).toBe('picture');
});

it('refuses, delays and drops what the controls say, as often as they say', async () => {
  // Applies once, so the first of the two commands below gets 503 and the second goes through.
  demo.faults.add({ path: '/operations/switchOn', status: 503, times: 1 });
  // A path may have the verb in front. Dropping leaves the request without an answer, so fetch
  // rejects and there is no status to compare.
  demo.faults.add({ path: 'GET /m2m/fim/version', drop: true });
  expect(await operate(LAMP, 'switchOn')).toMatchObject({ status: 503 });
  expect(await operate(LAMP, 'switchOn')).toMatchObject({ status: 200 });
  await expect(ask('GET', '/m2m/fim/version')).rejects.toThrow();
});

it("takes a number as text from a phone's home screen alone, and no other text", async () => {
  const { home } = demo.boxes[0];
  const dimmer = [...home.all()].find(({ properties }) => properties['isDimmable'])!;
  const path = `/m2m/fim/items/${dimmer.id}/operations/setIntensity`;
  // Presents the request as one from the home screen by an extra header; user and path are the
  // same as for other senders.
  const press = (value: string) =>
    ask('PUT', path, { arguments: [value] }, USERS[0], { 'Demo-Sender': 'home-screen' });
  // Without that header, the text '37' is refused where a number is expected.
  expect((await operate(dimmer.id, 'setIntensity', '37')).status).toBe(400);
  expect((await press('37')).status).toBe(200);
  // Must be stored as a number, not as the text that was sent.
  expect(home.get(dimmer.id).properties['intensity']).toBe(37);
  expect((await press('half')).status).toBe(400);
});
