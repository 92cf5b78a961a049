import { BUILD, isAppBuilt } from './build.mjs';
import { findChromium, installPackages, run, runSideBySide } from './install.mjs';

installPackages();
findChromium();
await runSideBySide(
  ['npm', 'run', 'lint'],
  ['node', 'scripts/ng.mjs', 'test'],
  ...(isAppBuilt() ? [] : [BUILD]),
);
run('npx', 'vitest', 'run');
