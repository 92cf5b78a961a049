import { spawn } from 'node:child_process';
import { installPackages, run } from './install.mjs';

installPackages();
const build = spawn('npx', ['ng', 'build', '--watch', '--configuration', 'development'], {
  stdio: 'inherit',
});
process.on('exit', () => build.kill());
run('npx', 'tsx', 'watch', 'demo/main.ts');
