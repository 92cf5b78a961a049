import { BUILD, isAppBuilt } from './build.mjs';
import { findChromium, installPackages, run, runSideBySide } from './install.mjs';

installPackages();
findChromium(); // installed now, before all workers look for it at once
await runSideBySide(
  ['npm', 'run', 'lint'],
  ['node', 'scripts/ng.mjs', 'test'],
  ...(isAppBuilt() ? [] : [BUILD]),
);
run('npx', 'vitest', 'run');
