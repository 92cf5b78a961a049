import { buildAnew } from './build.mjs';
import { findChromium, installPackages, run } from './install.mjs';

installPackages();
process.env.CHROMIUM = findChromium();
buildAnew();
buildAnew('--configuration=empty-page');
run('npx', 'tsx', 'bench/main.ts');
