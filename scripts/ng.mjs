/**
 * Runs Angular's command line: makes what a build needs first, and exits as soon as the command is done.
 * The plain `ng` now and then never exits, because it waits for the idle process of esbuild, above all
 * on a busy machine.
 */
import cli from '@angular/cli';
import { stop as stopBundler } from 'esbuild';
import { makeIconFont } from './icon-font.mjs';
import { collectLicences } from './licences.mjs';

const cliArgs = process.argv.slice(2);
if (cliArgs[0] === 'build') {
  collectLicences();
  await makeIconFont();
}
const status = await cli.default({ cliArgs });
await stopBundler();
process.exit(status);
