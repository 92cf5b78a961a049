// The ESLint rule behind the README's map: it refuses imports of higher layers, and circular ones.
import { existsSync, readFileSync, readdirSync } from 'node:fs';
import { join, posix, relative, sep } from 'node:path';
import { fileURLToPath } from 'node:url';

const ROOT = fileURLToPath(new URL('..', import.meta.url));
const TEST = /\.spec\.ts$|(^|\/)testing\//;
const FEATURE = /^src\/app\/(?!(?:start-up|tavrino|panes|services-api|utils)\/)([^/]+)\//;

/** From top to bottom. A file belongs to the first layer that matches, and may import from it and those below. */
const LAYERS = [
  ['tests and tools', new RegExp(`${TEST.source}|^(e2e|bench|scripts)/`)],
  ['demo', /^demo\//],
  ['the root screen', /^src\/(main\.ts|app\/app\.)/],
  ['start-up', /^src\/app\/start-up\//],
  ['the features', FEATURE],
  ['tavrino', /^src\/app\/tavrino\//],
  ['panes', /^src\/app\/panes\//],
  ['services-api', /^src\/app\/services-api\//],
  ["the app's basics", /^src\/app\//],
  ['discovery', /^discovery\//],
  ['codegen', /^codegen\//],
  ['the platform', /^(src\/platform|plugins)\//],
  ['theme and assets', /^(theme|assets)\//],
  ['constants', /./],
];

const layerOf = (file) => LAYERS.findIndex(([, pattern]) => pattern.test(file));
const featureOf = (file) => (TEST.test(file) ? undefined : FEATURE.exec(file)?.[1]);

/** Caches results for 10 seconds: long enough for one run, while the linter in an editor still sees changes. */
function cached(find) {
  const known = new Map();
  return (key) => {
    if (!(known.get(key)?.until > Date.now())) {
      known.set(key, { value: find(key), until: Date.now() + 10_000 });
    }
    return known.get(key).value;
  };
}

/** The file that an import path leads to; undefined for packages. */
function resolve(file, source) {
  if (!source.startsWith('.')) return undefined;
  const path = posix.join(posix.dirname(file), source);
  const candidates = [`${path}.ts`, `${path}/index.ts`, path];
  return candidates.find((candidate) => existsSync(join(ROOT, candidate)));
}

const importsOf = cached((file) => {
  if (!file.endsWith('.ts') || !existsSync(join(ROOT, file))) return [];
  const code = readFileSync(join(ROOT, file), 'utf8').replace(/^\s*(\/\/|\/?\*).*/gm, '');
  return [...code.matchAll(/\b(?:from|import)[\s(]*['"](\.[^'"]*)/g)].flatMap(
    ([, source]) => resolve(file, source) ?? [],
  );
});

const featuresUsedBy = cached((feature) =>
  readdirSync(join(ROOT, 'src/app', feature), { recursive: true })
    .map((name) => `src/app/${feature}/${name.replaceAll(sep, '/')}`)
    .filter(featureOf)
    .flatMap(importsOf)
    .flatMap((file) => featureOf(file) ?? []),
);

/** The shortest chain of imports from one file or feature to another, both included. */
function findPath(start, goal, next) {
  const paths = new Map([[start, [start]]]);
  for (const [node, path] of paths) {
    if (node === goal) return path;
    for (const step of next(node)) if (!paths.has(step)) paths.set(step, [...path, step]);
  }
  return undefined;
}

function findProblem(file, target) {
  const [own, other] = [layerOf(file), layerOf(target)];
  if (other < own) {
    return `This import runs upwards, from ${LAYERS[own][0]} to ${LAYERS[other][0]}.`;
  }
  // A lower layer can't import back from this one: that import would itself be refused
  if (other > own) return undefined;

  const [from, to] = [featureOf(file), featureOf(target)];
  const features = from !== to && findPath(to, from, featuresUsedBy);
  if (features) {
    return `Features in a circle: ${[from, ...features].join(' → ')}. Move what they share into tavrino.`;
  }
  const files = findPath(target, file, (step) => importsOf(step).filter((f) => layerOf(f) === own));
  return (
    files && `Files in a circle: ${[file, ...files].map((f) => posix.basename(f)).join(' → ')}.`
  );
}

export const layers = {
  meta: { type: 'problem', schema: [] },
  create(context) {
    const file = relative(ROOT, context.physicalFilename).replaceAll(sep, '/');
    function check({ source }) {
      const target = typeof source?.value === 'string' && resolve(file, source.value);
      const message = target && findProblem(file, target);
      if (message) context.report({ node: source, message });
    }
    return {
      ImportDeclaration: check,
      ImportExpression: check,
      ExportNamedDeclaration: check,
      ExportAllDeclaration: check,
      TSImportType: check,
    };
  },
};
