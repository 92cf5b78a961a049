/*
 * Starts the demo once packages and the build are ready.
 */
import { buildApp } from './build.mjs';
import { installPackages, run } from './install.mjs';

installPackages();
buildApp();
run('npx', 'tsx', 'demo/main.ts');
