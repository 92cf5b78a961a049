/**
 * Runs Angular's command line and exits as soon as the command is done. The plain `ng` now and then
 * never exits, because it waits for the idle process of esbuild, above all on a busy machine.
 */
import cli from '@angular/cli';

process.exit(await cli.default({ cliArgs: process.argv.slice(2) }));
