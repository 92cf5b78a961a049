import { spawn } from 'node:child_process';
import { installPackages, run } from './install.mjs';

/** Not `dist`: tests and benchmarks would use this development build as if it were the production build. */
const FOLDER = '.cache/development';

installPackages();
const build = spawn(
  'node',
  ['scripts/ng.mjs', 'build', '--watch', '--configuration=development', `--output-path=${FOLDER}`],
  { stdio: 'inherit' },
);
process.on('exit', () => build.kill());
process.env.APP = `${FOLDER}/browser`;
run('npx', 'tsx', 'watch', 'demo/main.ts');
