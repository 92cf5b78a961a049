import { buildApp } from './build.mjs';
import { findChromium, installPackages, run } from './install.mjs';

installPackages();
process.env.CHROMIUM = findChromium();
run('npm', 'run', 'lint');
buildApp();
run('node', 'scripts/ng.mjs', 'test');
run('npx', 'vitest', 'run');
