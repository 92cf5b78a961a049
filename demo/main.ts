import { live } from './life';
import { startDemo } from './server';
import { USERS } from './users';

const demo = await startDemo({ port: Number(process.env['PORT'] ?? 4300) });
const [box, second] = demo.boxes;
live(box.home);

console.log(`
  The app and its simulated home:  ${demo.url}
  Controls and request log:        ${demo.url}/demo

  Logins:  ${USERS.map(({ login, password }) => `${login} / ${password}`).join('\n           ')}

  Boxes:   ${box.name} (${box.serial}) at ${box.address}
           ${second.name} (${second.serial}) at ${second.address}
`);
