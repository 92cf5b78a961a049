/**
 * Angular's command line, ended as soon as its work is done. Left to itself it now and then waits
 * for good for the bundler's idle process, above all on a busy machine.
 */
import cli from '@angular/cli';

process.exit(await cli.default({ cliArgs: process.argv.slice(2) }));
