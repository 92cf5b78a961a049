import { Credentials } from './credentials';
import { isSameSerialNumber } from './serial-number';
import { Server, SERVER_STATUS } from './server';

describe('Server', () => {
  it.each([
    ['192.168.1.20', 'ip'],
    ['2001:db8:0:0:0:0:0:1', 'ip'],
    ['fe80::1', 'ip'],
    ['::1', 'ip'],
    ['ab12cd34', 'serialNumber'],
    ['MAISON', 'netbios'],
    ['192.168.1.256', 'netbios'],
    ['a::b::c', 'netbios'],
  ] as const)('takes what was typed, %s, as %s', (text, field) => {
    const server = new Server({ ip: '10.0.0.1', netbios: 'OLD', serialNumber: 'OLD1' });
    server.genericField = text;
    const { ip, serialNumber, netbios } = server;
    const typed = field === 'serialNumber' ? text.toUpperCase() : text;
    expect({ ip, serialNumber, netbios }).toEqual({
      ip: '',
      serialNumber: '',
      netbios: '',
      [field]: typed,
    });
  });

  it('is stored without the state of its check', () => {
    const server = new Server({ serialNumber: 'abc123', local: true, lastTimeVisited: 5 });
    Object.assign(server, { status: SERVER_STATUS.OK, alive: true, pendingConnexion: false });
    const { status, alive, pendingConnexion, serialNumber, local, lastTimeVisited } = Server.from(
      `${server}`,
    );
    expect({ status, alive, pendingConnexion, serialNumber, local, lastTimeVisited }).toEqual({
      status: SERVER_STATUS.UNKNOWN,
      alive: false,
      pendingConnexion: true,
      serialNumber: 'ABC123',
      local: true,
      lastTimeVisited: 5,
    });
  });

  it('is copied whole and apart', () => {
    const server = new Server({ serialNumber: 'ABC123', applications: ['TavrinoV2'] });
    server.status = SERVER_STATUS.CHECKING;
    const copy = server.copy();
    expect(copy).toEqual(server);
    copy.applications.push('other');
    expect(server.applications).toEqual(['TavrinoV2']);
  });
});

it.each([
  ['ab12', 'AB12', true],
  ['AB-12', 'AB12', true],
  ['A B12', 'AB12', false],
  [undefined, '', true],
])('compares the serial numbers %s and %s', (one, other, same) => {
  expect(isSameSerialNumber(one, other)).toBe(same);
});

it('reads a login without password as incomplete', () => {
  expect(Credentials.from('{"login":"anna"}')).toMatchObject({ password: null, isValid: false });
});
