import { buildApp } from './build.mjs';
import { findChromium, installPackages, run } from './install.mjs';

installPackages();
process.env.CHROMIUM = findChromium();
buildApp();
run(
  'npx',
  'ng',
  'build',
  '--browser=bench/empty-page/main.ts',
  '--index=bench/empty-page/index.html',
  '--ts-config=bench/empty-page/tsconfig.json',
  '--output-path=.cache/empty-page',
);
run('npx', 'tsx', 'bench/main.ts');
