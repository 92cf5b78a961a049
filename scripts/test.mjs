import { buildApp } from './build.mjs';
import { findChromium, installPackages, run } from './install.mjs';

installPackages();
process.env.CHROMIUM = findChromium();
run('npm', 'run', 'lint');
buildApp();
run('npx', 'ng', 'test');
run('npx', 'vitest', 'run');
