/*
 * Builds the app, but only if a source is newer than the last build's `index.html`.
 */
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

/**
 * Gives the latest change at or below a path in milliseconds, or 0 if nothing is there.
 */
const changedAt = (path) => {
  const status = statSync(path, { throwIfNoEntry: false });
  if (!status?.isDirectory()) return status?.mtimeMs ?? 0;
  // The folder's own time counts as well, since deleting a file changes no other file's time.
  return Math.max(status.mtimeMs, ...readdirSync(path).map((name) => changedAt(join(path, name))));
};

export const BUILD = ['node', 'scripts/ng.mjs', 'build'];

/** Whether the last build was made from the sources as they are now. */
export function isAppBuilt() {
  // Without a build this is 0, which is never greater than the sources' time, so the app gets
  // built.
  const builtAt = statSync('dist/browser/index.html', { throwIfNoEntry: false })?.mtimeMs ?? 0;
  return builtAt > Math.max(...SOURCES.map(changedAt));
}

export function buildApp() {
  if (isAppBuilt()) return;
  console.log('Building the app …');
  run(...BUILD);
}
