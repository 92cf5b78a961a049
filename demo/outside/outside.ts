import { Content } from '../box/content';
import { ENERGY_BODY, ENERGY_SCRIPT } from './energy-page';

const page = (title: string, text: string, script = '') =>
  new Content(
    `<!doctype html><meta charset="utf-8"><title>${title}</title>
<body style="font:1.2rem/1.6 system-ui;margin:3rem auto;max-width:40rem;padding:0 1rem">
<h1>${title}</h1>${text}<script>${script}</script>`,
    'text/html; charset=utf-8',
  );

const version = (country: string, date: string, links: string) =>
  `<version country="${country}"><date>${date}</date><versionId>1.5.0</versionId>${links}</version>`;

const terms = (address: string) => `<?xml version="1.0" encoding="UTF-8"?>
<TavrinoTermsOfUseVersionInfo>
${version(
  'FR',
  '2025-03-01',
  `<url language="fr">${address}/tou/fr.html</url><url language="en">${address}/tou/en.html</url>`,
)}
${version(
  'default',
  '2025-03-01',
  `<url>
  ${address}/tou/en.html
</url>`,
)}
</TavrinoTermsOfUseVersionInfo>`;

const PAGES: Record<string, (address: string) => Content> = {
  '/tou/tavrino/version.xml': (address) => new Content(terms(address), 'application/xml'),
  '/tou/en.html': () => page('Terms of use', '<p>Be kind to your home.</p>'),
  '/tou/fr.html': () => page('Conditions d’utilisation', '<p>Prenez soin de votre maison.</p>'),
  '/app-privacy-notice': () =>
    page('Usage figures', '<p>Which functions are used, never what happens at home.</p>'),
  '/privacy': () => page('Privacy', '<p>What happens at home stays at home.</p>'),
  '/licences': () =>
    page(
      'Open-source licences',
      '<p>A delivery lists here what the app is built with. Each build writes that list into <code>dist/3rdpartylicenses.txt</code>, and the licence of the icons into <code>dist/browser/licences</code>.</p>',
    ),
  '/energy': () => page('Energy manager', ENERGY_BODY, ENERGY_SCRIPT),
  '/water': () => page('Watering', '<p>The beds are being watered.</p>'),
};

/** Pages outside the home: the manufacturer's documents and other services. */
export function outsidePage(path: string, host: string): Content | undefined {
  return Object.hasOwn(PAGES, path) ? PAGES[path](`http://${host}`) : undefined;
}
