/*
 * Runs ESLint, Prettier and two type checks together; any failure fails it.
 */
import { runSideBySide } from './install.mjs';

const typesOf = (project) => ['npx', 'tsc', '-p', project, '--noEmit'];

await runSideBySide(
  ['npx', 'eslint', '.'],
  ['npx', 'prettier', '--check', '.'],
  typesOf('tsconfig.spec.json'),
  typesOf('tsconfig.node.json'),
);
