import { live } from './box/life';
import { catchUpWithToday } from './rules/meters';
import { startDemo } from './server';
import { ANA, USERS } from './box/users';

const port = Number(process.env['PORT'] ?? 4300);
const demo = await startDemo({ port }).catch((error) => {
  if (error.code !== 'EADDRINUSE') throw error;
  console.error(`
  Port ${port} is taken, perhaps by another "npm start". End that one, or name a free port in the variable PORT.
`);
  process.exit(1);
});
const [box, second] = demo.boxes;
catchUpWithToday(box.home);
live(box.home);
const logins = [ANA, ...USERS.filter((user) => user !== ANA)]
  .map(({ login, password }) => `${login} / ${password}`)
  .join('\n           ');

console.log(`
  The app and its simulated home:  ${demo.url}
  Controls and request log:        ${demo.url}/demo

  Logins:  ${logins}

  Boxes:   ${box.name} (${box.serial}) at ${box.address}
           ${second.name} (${second.serial}) at ${second.address}
`);
