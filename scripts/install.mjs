import { spawn, spawnSync } from 'node:child_process';
import { existsSync, statSync } from 'node:fs';
import { delimiter, join } from 'node:path';

const OLDEST_NODE = [20, 19];

/** Runs a command in the project's folder; the script ends where the command fails. */
export function run(command, ...args) {
  const { status, error } = spawnSync(command, args, { stdio: 'inherit' });
  if (error) fail(`${command} can't be started: ${error.message}`);
  if (status !== 0) process.exit(status ?? 1);
}

/** Runs commands side by side and prints the output of each when it ends. The script ends if one has failed. */
export async function runSideBySide(...commands) {
  console.log(`Side by side:\n${commands.map((words) => `  ${words.join(' ')}\n`).join('')}`);
  const statuses = await Promise.all(commands.map(runQuietly));
  if (statuses.some((status) => status !== 0)) process.exit(1);
}

function runQuietly([command, ...args]) {
  const start = Date.now();
  const output = [];
  const child = spawn(command, args, { stdio: ['ignore', 'pipe', 'pipe'] });
  for (const stream of [child.stdout, child.stderr]) stream.on('data', (part) => output.push(part));
  return new Promise((resolve) => {
    child.on('error', (error) =>
      output.push(Buffer.from(`It can't be started: ${error.message}\n`)),
    );
    child.on('close', (status) => {
      const seconds = Math.round((Date.now() - start) / 1000);
      const outcome = status === 0 ? 'done' : 'FAILED';
      console.log(`\n${[command, ...args].join(' ')}: ${outcome} after ${seconds} s`);
      process.stdout.write(Buffer.concat(output));
      resolve(status);
    });
  });
}

/** @returns {never} */
function fail(message) {
  console.error(`\n${message}\n`);
  process.exit(1);
}

/** Installs the packages of the lock file, unless they are installed already. */
export function installPackages() {
  const [major, minor] = process.versions.node.split('.').map(Number);
  if (major < OLDEST_NODE[0] || (major === OLDEST_NODE[0] && minor < OLDEST_NODE[1])) {
    fail(`Node.js ${OLDEST_NODE.join('.')} or later is needed; this is ${process.versions.node}.`);
  }
  const installed = 'node_modules/.package-lock.json';
  const isCurrent =
    existsSync(installed) && statSync(installed).mtimeMs >= statSync('package-lock.json').mtimeMs;
  if (isCurrent) return;
  console.log('Installing packages …');
  run('npm', 'ci', '--no-audit', '--no-fund');
}

/** The path of the first of these programs that is installed, if any. */
const findProgram = (...names) =>
  (process.env.PATH ?? '')
    .split(delimiter)
    .flatMap((folder) => names.map((name) => join(folder, name)))
    .find((path) => existsSync(path));

/** Installs Debian's packages where that is possible. */
function installFromDebian(...packages) {
  if (process.getuid?.() !== 0 || !existsSync('/usr/bin/apt-get')) return;
  console.log(`Installing ${packages.join(', ')} …`);
  run('apt-get', 'update', '-qq');
  run('apt-get', 'install', '-y', '-qq', ...packages);
}

/** The path of Chromium, which is installed if it is missing; best the one without windows, which is quicker. */
export function findChromium() {
  const find = () =>
    process.env.CHROMIUM ??
    findProgram('chromium-headless-shell') ??
    findProgram('chromium', 'chromium-browser', 'google-chrome');
  if (!find()) installFromDebian('chromium-headless-shell');
  return (
    find() ??
    fail('The browser tests need Chromium. Install it, or name its path in the variable CHROMIUM.')
  );
}

/** Installs Firefox, WebKit, their driver, and a virtual display (Xvfb). */
export function installOtherBrowsers() {
  const isMissing = () =>
    !['firefox-esr', 'WebKitWebDriver', 'Xvfb'].every((name) => findProgram(name));
  if (isMissing()) installFromDebian('firefox-esr', 'webkit2gtk-driver', 'xvfb');
  if (isMissing()) {
    fail("The tour needs Debian's packages firefox-esr, webkit2gtk-driver and xvfb.");
  }
}
