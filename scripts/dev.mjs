import { spawn } from 'node:child_process';
import { installPackages, run } from './install.mjs';

/** Not `dist`: tests and measurements would take this build for the finished app. */
const FOLDER = '.cache/development';

installPackages();
const build = spawn(
  'npx',
  ['ng', 'build', '--watch', '--configuration=development', `--output-path=${FOLDER}`],
  { stdio: 'inherit' },
);
process.on('exit', () => build.kill());
process.env.APP = `${FOLDER}/browser`;
run('npx', 'tsx', 'watch', 'demo/main.ts');
