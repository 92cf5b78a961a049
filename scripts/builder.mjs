import { createBuilder } from '@angular-devkit/architect';
import { buildApplication } from '@angular/build';
import { makeIconFont } from './icon-font.mjs';

/** What `main.ts` loads: all that the first screens need. */
const START = './src/app/app.start';

/**
 * A browser reads each file on a thread of its own, and the app waits for the longest. So the start is cut
 * into files of like size: each has what its modules import, less what the files before it have.
 */
const PIECES = {
  framework: ['@angular/common/http', '@angular/router', '@ngx-translate/core'],
  home: [
    './discovery/pexo.component',
    './src/app/server-service/provide-connection',
    './src/app/services-api/services-api.module',
    './src/app/services-api/users/theme.service',
    './src/platform/provide-platform',
  ],
  views: [START],
};

/** Under a name, since the bundler warns of a bare import of a package that does nothing by itself. */
const importing = (modules) =>
  modules.map((path, index) => `import * as module${index} from '${path}';`).join('');

/** The bundler cuts where entries share code, and the page asks at once for all that an entry needs. */
const startInPieces = {
  name: 'start-in-pieces',
  setup(build) {
    const namespace = 'piece';
    for (const name in PIECES) build.initialOptions.entryPoints[name] = `${namespace}:${name}`;
    build.onResolve({ filter: /^piece:/ }, ({ path }) => ({ path: path.split(':')[1], namespace }));
    build.onLoad({ filter: /./, namespace }, ({ path }) => ({
      contents: importing(PIECES[path]),
      resolveDir: '.',
    }));
  },
};

/**
 * The bundler also makes a file for each set of pages that share some code. That would cut the start
 * into a hundred small files, which compress badly and are asked for one after the other. Here each part
 * of the app that is loaded later imports the whole start, which has run by then, and so it is cut no further.
 */
const noSmallerPieces = {
  name: 'no-smaller-pieces',
  setup(build) {
    const namespace = 'later';
    build.onResolve({ filter: /^\./ }, async ({ path, kind, importer, resolveDir }) => {
      const isAppCode = !importer.includes('node_modules') && !path.endsWith('.json');
      if (kind !== 'dynamic-import' || !isAppCode) return undefined;
      const file = await build.resolve(path, { kind: 'import-statement', importer, resolveDir });
      // Angular's compiler would take a name that ends in ".ts" for its own
      return { path: file.path.replace(/\.ts$/, ''), errors: file.errors, namespace };
    });
    build.onLoad({ filter: /./, namespace }, ({ path }) => ({
      contents: `${importing([START])} export * from ${JSON.stringify(path)};`,
      resolveDir: '.',
    }));
  },
};

export default createBuilder(async function* (options, context) {
  // The bench's empty page is built as any Angular app is
  if (options.browser !== 'src/main.ts') return yield* buildApplication(options, context);
  await makeIconFont();
  yield* buildApplication(options, context, { codePlugins: [startInPieces, noSmallerPieces] });
});
