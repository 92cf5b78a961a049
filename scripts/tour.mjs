/*
 * Runs the engine tests once packages, browsers and build are ready.
 */
import { buildApp } from './build.mjs';
import { installOtherBrowsers, installPackages, run } from './install.mjs';

installPackages();
installOtherBrowsers();
buildApp();
run('npx', 'vitest', 'run', '--config', 'e2e/engines/vitest.config.ts');
