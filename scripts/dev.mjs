import { spawn } from 'node:child_process';
import { installPackages, run } from './install.mjs';

/** Apart from the finished app, which tests and measurements take when it is up to date. */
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
