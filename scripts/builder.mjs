import { resolve } from 'node:path';
import { createBuilder } from '@angular-devkit/architect';
import { buildApplication } from '@angular/build';

const LATER = 'later';

/**
 * The bundler makes a file for each set of pages that share some code. That cuts what the start needs
 * into a hundred small files, which compress badly and are asked for one after the other. Here each part
 * of the app that is loaded later imports the whole start, which has run by then, and so it stays in one piece.
 */
const startInOnePiece = (start) => ({
  name: 'start-in-one-piece',
  setup(build) {
    build.onResolve({ filter: /^\./ }, async ({ path, kind, importer, resolveDir }) => {
      const isAppCode = !importer.includes('node_modules') && !path.endsWith('.json');
      if (kind !== 'dynamic-import' || !isAppCode) return undefined;
      const file = await build.resolve(path, { kind: 'import-statement', importer, resolveDir });
      // Angular's compiler would take a name that ends in ".ts" for its own
      return { path: file.path.replace(/\.ts$/, ''), errors: file.errors, namespace: LATER };
    });
    build.onLoad({ filter: /./, namespace: LATER }, ({ path }) => ({
      contents: `import ${JSON.stringify(start)}; export * from ${JSON.stringify(path)};`,
      resolveDir: '.',
    }));
  },
});

export default createBuilder((options, context) =>
  buildApplication(options, context, {
    codePlugins: [startInOnePiece(resolve(context.workspaceRoot, options.browser))],
  }),
);
