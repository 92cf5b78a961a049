import { createServer } from 'node:http';
import { readFile } from 'node:fs/promises';
import { join } from 'node:path';
import { chromium } from 'playwright-core';
import { findChromium, installPackages, run } from './install.mjs';

const FOLDER = '.cache/bench';
const ROUNDS = 7;

installPackages();
run(
  'npx',
  'ng',
  'build',
  '--browser=bench/data-layer.ts',
  '--ts-config=bench/tsconfig.json',
  `--output-path=${FOLDER}`,
  '--output-hashing=none',
);

const server = createServer(async ({ url }, response) => {
  const file = url === '/' ? 'index.html' : url.slice(1);
  const type = file.endsWith('.js') ? 'text/javascript' : 'text/html';
  const data = await readFile(join(FOLDER, 'browser', file)).catch(() => null);
  response.writeHead(data ? 200 : 404, { 'Content-Type': type }).end(data);
}).listen(0, '127.0.0.1');
await new Promise((resolve) => server.once('listening', resolve));

const browser = await chromium.launch({ executablePath: findChromium() });
const page = await browser.newPage();
await page.goto(`http://127.0.0.1:${server.address().port}/`);
await page.waitForFunction('window.bench');
const heap = await page.context().newCDPSession(page);
/** Of several rounds the one that other work on this machine has disturbed least. */
const best = (rounds, figure) => Math.min(...rounds.map((round) => round[figure]));
const show = (figure, value) => console.log(`${figure.padEnd(64)}${value}`);

await page.evaluate('bench.login()');
const loads = {};
for (const count of [1000, 10_000]) {
  const rounds = [];
  for (let round = 0; round < ROUNDS; round++)
    rounds.push(await page.evaluate(`bench.load(${count})`));
  loads[count] = {
    load: best(rounds, 'load'),
    parse: best(rounds, 'parse'),
  };
}
const { load, parse } = loads[10_000];
show(
  'loading 10,000 items, against parsing their text',
  `${(load / parse).toFixed(1)} × (${load.toFixed(0)} ms)`,
);
show('loading 10,000 items, against 1,000', `${(load / loads[1000].load).toFixed(1)} ×`);

const used = async () => {
  await heap.send('HeapProfiler.collectGarbage');
  return (await heap.send('Runtime.getHeapUsage')).usedSize;
};
await page.evaluate('bench.load(1)');
const empty = await used();
await page.evaluate('bench.load(10000)');
show(
  'memory for one of 10,000 items',
  `${(((await used()) - empty) / 10_000 / 1024).toFixed(1)} kB`,
);

const rounds = [];
for (let round = 0; round < ROUNDS; round++)
  rounds.push(await page.evaluate('bench.events(10000)'));
const follow = best(rounds, 'follow');
const read = best(rounds, 'parse');
show(
  '1,000 events for items off screen, against parsing them',
  `${(follow / read).toFixed(1)} × (${(follow / 10).toFixed(1)} ms)`,
);
show(
  'longest frame under 1,000 events a second',
  `${(await page.evaluate('bench.longestFrame(1000, 12)')).toFixed(0)} ms`,
);

await browser.close();
server.close();
