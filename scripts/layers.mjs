// The ESLint rule that holds imports to the README's map.
import { existsSync, readFileSync, readdirSync } from 'node:fs';
import { join, posix, relative, sep } from 'node:path';
import { fileURLToPath } from 'node:url';

const ROOT = fileURLToPath(new URL('..', import.meta.url));
const TEST = /\.spec\.ts$|(^|\/)testing\//;
const FEATURE = /^src\/app\/(?!(?:start-up|tavrino|panes|services-api|utils)\/)([^/]+)\//;

/** From the top down. A file belongs to the first that fits, and may import from there on. */
const LAYERS = [
  ['tests and tools', new RegExp(`${TEST.source}|^(e2e|bench|scripts|scratch)/`)],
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

/** One run of the linter reads each file once or twice; an editor's linter must see later changes. */
function remembered(find) {
  const known = new Map();
  return (key) => {
    if (!(known.get(key)?.until > Date.now())) {
      known.set(key, { value: find(key), until: Date.now() + 10_000 });
    }
    return known.get(key).value;
  };
}

/** The file that an import means; packages give none. */
function resolve(file, source) {
  if (!source.startsWith('.')) return undefined;
  const path = posix.join(posix.dirname(file), source);
  const candidates = [`${path}.ts`, `${path}/index.ts`, path];
  return candidates.find((candidate) => existsSync(join(ROOT, candidate)));
}

const importsOf = remembered((file) => {
  if (!file.endsWith('.ts') || !existsSync(join(ROOT, file))) return [];
  const code = readFileSync(join(ROOT, file), 'utf8').replace(/^\s*(\/\/|\/?\*).*/gm, '');
  return [...code.matchAll(/\b(?:from|import)[\s(]*['"](\.[^'"]*)/g)].flatMap(
    ([, source]) => resolve(file, source) ?? [],
  );
});

const featuresUsedBy = remembered((feature) =>
  readdirSync(join(ROOT, 'src/app', feature), { recursive: true })
    .map((name) => `src/app/${feature}/${name.replaceAll(sep, '/')}`)
    .filter(featureOf)
    .flatMap(importsOf)
    .flatMap((file) => featureOf(file) ?? []),
);

/** The shortest way from one to the other, both included. */
function findWay(start, goal, next) {
  const ways = new Map([[start, [start]]]);
  for (const [place, way] of ways) {
    if (place === goal) return way;
    for (const step of next(place)) if (!ways.has(step)) ways.set(step, [...way, step]);
  }
  return undefined;
}

function objection(file, target) {
  const [own, other] = [layerOf(file), layerOf(target)];
  if (other < own) {
    return `This import runs upwards, from ${LAYERS[own][0]} to ${LAYERS[other][0]}.`;
  }
  // What lies lower can't lead back without an import that is refused where it stands
  if (other > own) return undefined;

  const [from, to] = [featureOf(file), featureOf(target)];
  const features = from !== to && findWay(to, from, featuresUsedBy);
  if (features) {
    return `Features in a circle: ${[from, ...features].join(' → ')}. Move what they share into tavrino.`;
  }
  const files = findWay(target, file, (step) => importsOf(step).filter((f) => layerOf(f) === own));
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
      const message = target && objection(file, target);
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
