/*
 * Prepares packages, app and empty page, then runs the benchmark with the arguments given here.
 */
import { buildApp } from './build.mjs';
import { installPackages, run } from './install.mjs';

installPackages();
buildApp();
run('node', 'scripts/ng.mjs', 'build', '--configuration=empty-page');
run('npx', 'tsx', 'bench/main.ts', ...process.argv.slice(2));
