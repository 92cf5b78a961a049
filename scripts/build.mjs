import { readdirSync, statSync } from 'node:fs';
import { join } from 'node:path';
import { run } from './install.mjs';

const SOURCES = [
  'src',
  'codegen',
  'discovery',
  'plugins',
  'theme',
  'assets',
  'version.ts',
  'angular.json',
  '.browserslistrc',
  'scripts/builder.mjs',
  'scripts/icon-font.mjs',
  'scripts/licences.mjs',
  'package.json',
  'package-lock.json',
  'tsconfig.json',
];

const changedAt = (path) => {
  const status = statSync(path, { throwIfNoEntry: false });
  if (!status?.isDirectory()) return status?.mtimeMs ?? 0;
  return Math.max(status.mtimeMs, ...readdirSync(path).map((name) => changedAt(join(path, name))));
};

/** Builds the app, unless its sources are the same as for the last build. */
export function buildApp() {
  const builtAt = statSync('dist/browser/index.html', { throwIfNoEntry: false })?.mtimeMs ?? 0;
  if (builtAt > Math.max(...SOURCES.map(changedAt))) return;
  console.log('Building the app …');
  run('node', 'scripts/ng.mjs', 'build');
}
