import { build } from 'esbuild';
import { fileURLToPath } from 'node:url';
import { PROBE } from './box/users';
import { HUB_ACCOUNT, HUB_HOST } from './outside/hub';

const NAMES = ['desktop', 'phone'];
const FOLDER = fileURLToPath(new URL('shell', import.meta.url));

let bundled: Promise<Map<string, string>> | undefined;

/** Bundles the simulated desktop shell and phone container, once per process. */
export const bundleShells = () => (bundled ??= bundle());

async function bundle(): Promise<Map<string, string>> {
  const { outputFiles } = await build({
    entryPoints: NAMES.map((name) => `${FOLDER}/${name}.ts`),
    outdir: FOLDER,
    bundle: true,
    minify: true,
    write: false,
    format: 'iife',
  });
  return new Map(NAMES.map((name, index) => [`/shell/${name}.js`, outputFiles[index].text]));
}

/**
 * Adds the demo's settings and the simulated shell to `index.html`. The shell is that of the query parameter
 * "as", otherwise the last one of this tab, otherwise the desktop's.
 */
export function preparePage(page: string, address: string): string {
  const { port } = new URL(address);
  const settings = {
    probePassword: PROBE.password,
    serverPort: Number(port),
    relayDomain: `relay.localhost:${port}`,
    relayScheme: 'http',
    termsServer: address,
    privacyPolicy: `${address}/privacy`,
    sourceLicense: `${address}/licences`,
  };
  const script = `
    window.discoverySettings = ${JSON.stringify(settings)};
    window.notificationHub = ${JSON.stringify({ ...HUB_ACCOUNT, url: `http://${HUB_HOST}:${port}/` })};
    (() => {
      const asked = new URLSearchParams(location.search).get('as');
      const name = asked ?? (location.pathname + location.hash === '/' ? 'desktop' : sessionStorage.demoShell);
      sessionStorage.demoShell = ['browser', 'phone'].includes(name) ? name : 'desktop';
      if (sessionStorage.demoShell !== 'browser') {
        document.write('<script src="/shell/' + sessionStorage.demoShell + '.js"><\\/script>');
      }
    })();`;
  return page.replace('<head>', `<head><script>${script}</script>`);
}
