import { createBuilder } from '@angular-devkit/architect';
import { buildApplication } from '@angular/build';

/*
 * Angular's own builder, with plugins for its bundler. Angular doesn't promise to keep `codePlugins`. Should it
 * go, name "@angular/build:application" as the builder in `angular.json`, and delete this file and
 * `builders.json`: the app works the same, but in hundreds of small files, which take longer to load.
 */

/** The module that `main.ts` imports: it holds all code of the first screens. */
const START = './src/app/app.start';

/**
 * The start bundle is split into these files, since a browser compiles several files in parallel. They should
 * be of similar size. Each holds the imports of its modules, without those that an earlier file already has.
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

/** Named imports, since esbuild warns of a bare `import 'package'` where the package has no side effects. */
const importing = (modules) =>
  modules.map((path, index) => `import * as module${index} from '${path}';`).join('');

/** Makes each file an entry point, so that esbuild splits the bundle there. The page preloads all of them. */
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
 * esbuild also makes a chunk for each set of lazy pages that share code. That would split the start bundle
 * into a hundred small files, which compress badly and load one after the other. So each lazily loaded module
 * also imports the whole start bundle, which has been loaded by then, and nothing is left to split off.
 */
const noSmallerPieces = {
  name: 'no-smaller-pieces',
  setup(build) {
    const namespace = 'later';
    build.onResolve({ filter: /^\./ }, async ({ path, kind, importer, resolveDir }) => {
      const isAppCode = !importer.includes('node_modules') && !path.endsWith('.json');
      if (kind !== 'dynamic-import' || !isAppCode) return undefined;
      const file = await build.resolve(path, { kind: 'import-statement', importer, resolveDir });
      // Angular's compiler plugin would try to load a path that ends in ".ts"
      return { path: file.path.replace(/\.ts$/, ''), errors: file.errors, namespace };
    });
    build.onLoad({ filter: /./, namespace }, ({ path }) => ({
      contents: `${importing([START])} export * from ${JSON.stringify(path)};`,
      resolveDir: '.',
    }));
  },
};

export default createBuilder(async function* (options, context) {
  // The benchmark's empty page is built by the stock builder alone
  if (options.browser !== 'src/main.ts') return yield* buildApplication(options, context);
  yield* buildApplication(options, context, { codePlugins: [startInPieces, noSmallerPieces] });
});
