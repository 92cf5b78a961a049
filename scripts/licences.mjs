import { mkdirSync, readFileSync, readdirSync, writeFileSync } from 'node:fs';

/** The folder of the file, which `angular.json` adds to the app. */
const FOLDER = '.cache/licences';
const RULE = '-'.repeat(80);

/**
 * Writes the licences of all packages in a delivery into one file. Angular's own list lacks packages that don't pass
 * its bundler, such as the icons, and licence files with the spelling "LICENCE".
 */
export function collectLicences() {
  const { packages } = JSON.parse(readFileSync('package-lock.json', 'utf8'));
  const notices = Object.entries(packages)
    .filter(([path, { dev, optional, devOptional }]) => path && !dev && !optional && !devOptional)
    .map(([path, { version, license }]) => {
      const files = readdirSync(path).filter((name) => /^(licen[cs]e|notice)/i.test(name));
      if (files.length === 0) throw new Error(`${path} has no licence to ship.`);
      const texts = files.map((name) => readFileSync(`${path}/${name}`, 'utf8').trim());
      const name = path.split('node_modules/').pop();
      return [`${name} ${version} (${license})`, ...texts].join('\n\n');
    });
  mkdirSync(FOLDER, { recursive: true });
  writeFileSync(`${FOLDER}/3rdpartylicenses.txt`, `${notices.join(`\n\n${RULE}\n\n`)}\n`);
}
