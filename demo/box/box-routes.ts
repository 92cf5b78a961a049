/*
 * Answers requests about the box itself rather than its items. Each entry pairs a method and path
 * with a function that receives the request's `Context`; some also name an access level, which
 * `prepareAnswer` checks beforehand. What a function returns is sent as JSON unless it is a
 * `Content`, and a thrown `Refusal` becomes an error status. `formLogin` is the one function here
 * that writes to the context, which is how the log learns who logged in.
 */
import { issueToken } from './access-tokens';
import { CROSS_SITE, SHELL_COOKIE } from './users';
import { Refusal } from './refusal';
import { Content } from './content';
import { decode, Context, route } from './routes';

/** Routes of the box that aren't about items: manifest, login, versions and so on. */
export const boxRoutes = [
  route('GET /API/manifest', manifest, 'probe'),
  route('GET /API/administration/applications', applications, 'probe'),
  route(
    'GET /v1/system/platform/softwareversion',
    ({ box }) => ({ softwareversion: box.softwareVersion }),
    'probe',
  ),
  route(
    'GET /API/handover/codecountryiso',
    ({ box }) => ({ codeCountryISO: box.country }),
    'probe',
  ),
  route('POST /system/http/login', formLogin, 'open'),
  route('GET /v1/system/dateconfiguration', ({ box }) => ({ systemid: box.home.timeZone })),
  route('POST /API/cloud/accesstokens', issueToken),
  route('GET /v1/remoteaccess', ({ box }) => ({
    active: true,
    remotehostname: `${box.serial.toLowerCase()}.relay.localhost`,
  })),
  route('GET /API/knxipsecure/installeraccountactivationavailable', () => true),
  route('POST /API/knxipsecure/installer/enable', (context) => allowInstaller(context, true)),
  route('POST /API/knxipsecure/installer/disable', (context) => allowInstaller(context, false)),
];

function manifest({ box }: Context) {
  return {
    host: box.name,
    addr: `fe80::1;${box.address}`,
    sn: box.serial,
    application: 'TavrinoV2',
    app: 'TavrinoV2',
  };
}

/**
 * The second entry's `state` follows `box.ready`: it is 1 after `Box.restart` until the timer
 * fires, and 2 once the box is ready again.
 */
function applications({ box }: Context) {
  return [
    {
      id: 'TavrinoV2',
      name: 'TavrinoV2',
      state: 2,
      properties: {
        TavrinoV2_client: box.requiredAppVersion,
        'com.vk.notifications.hostname': '',
      },
    },
    { id: 'tavrino', name: 'tavrino', state: box.ready ? 2 : 1, properties: {} },
  ];
}

function allowInstaller({ box, body }: Context, isInstallerAccountEnabled: boolean) {
  // Counts bytes, so even an empty JSON object is refused.
  if (body.length) throw new Refusal(400, 'This takes no body');
  box.home.change(box.home.get('fim:knxipsecurestate:service'), { isInstallerAccountEnabled });
  return {};
}

/** The login name is URL-encoded twice, the other fields once. */
function formLogin(context: Context): Content {
  const { box, request, body } = context;
  if (!request.headers['content-type']?.startsWith('application/x-www-form-urlencoded')) {
    throw new Refusal(415, 'The login is a form');
  }
  const form = new URLSearchParams(body.toString('latin1'));
  // Comparing the joined names catches missing, extra, repeated and reordered fields at once.
  if ([...form.keys()].join() !== 'u,p,r,referer' || form.get('referer') !== '/system/http') {
    throw new Refusal(400, 'The login form has the fields u, p, r and referer');
  }
  // `URLSearchParams` has removed the first encoding: `a%2540b` arrives here as `a%40b` and leaves
  // as `a@b`. The name is set before the password is checked, so a refused attempt is logged under
  // it too.
  context.login = decode(form.get('u')!);
  const cookie = box.logins.open(context.login, form.get('p')!);
  if (!cookie) throw new Refusal(401, 'Wrong user name or password');
  return new Content('<!doctype html><title>Welcome</title>', 'text/html; charset=utf-8', {
    'Set-Cookie': `${cookie}; Path=/; HttpOnly${forShells(request.headers)}`,
  });
}

/** Like a real box's, the cookie works for pages from the same site only, except in a simulated shell. */
const forShells = ({ cookie = '' }: { cookie?: string }) =>
  cookie.includes(SHELL_COOKIE) ? CROSS_SITE : '';
