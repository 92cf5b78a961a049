/*
 * Answers GET and HEAD requests with files from one folder and falls back to a prepared
 * `index.html`. `serve` picks the file, the page or a refusal; `read` fetches the bytes and turns
 * a failure into `undefined`, so that `serve` can choose what comes next. `send` then sets the
 * headers, answers 304 if the client already has the content, and compresses text through `zip`,
 * whose results are shared by all instances.
 */
import { createHash } from 'node:crypto';
import { readFile } from 'node:fs/promises';
import { IncomingMessage, ServerResponse } from 'node:http';
import { extname, join, normalize } from 'node:path';
import { promisify } from 'node:util';
import { gzip } from 'node:zlib';

const TYPES: Record<string, string> = {
  '.html': 'text/html; charset=utf-8',
  '.js': 'text/javascript; charset=utf-8',
  '.css': 'text/css; charset=utf-8',
  '.json': 'application/json',
  '.svg': 'image/svg+xml',
  '.png': 'image/png',
  '.jpg': 'image/jpeg',
  '.webp': 'image/webp',
  '.woff2': 'font/woff2',
  '.ico': 'image/x-icon',
  '.mp4': 'video/mp4',
};
const COMPRESSED = /^text|json|svg/;
const PAGE = '/index.html';
/**
 * The extension must start with a letter, so `/app.js` is a file, but `/rooms/1.5` is a path of
 * the app and gets the page.
 */
const FILE = /\.[a-z][a-z\d]{1,4}$/i;
/** Files whose names contain a hash of their content can be cached for good. */
const NEVER_CHANGES = /-[A-Z\d]{8}\.\w+$/;
const NOT_BUILT = `<!doctype html><meta charset="utf-8"><meta http-equiv="refresh" content="2"><title>Not built yet</title>
<body style="font:1.2rem system-ui;margin:4rem;background:#14181d;color:#e8ecf0">
<h1>The app isn't built yet</h1>
<p>It opens here when it is. <code>npm run dev</code> is building it; otherwise run <code>npm run build</code>.
<p>The simulated home itself is running: <a style="color:#7fc4ff" href="/demo">its controls</a>.`;

/** Serves the files of the built app, and `index.html` for all other paths. */
export class AppFiles {
  /**
   * Keyed by ETag, so equal content is compressed once, whichever path or instance serves it.
   */
  private static readonly zipped = new Map<string, Promise<Buffer>>();

  constructor(
    private readonly folder: string,
    /** Adds settings and the simulated shell to `index.html`. */
    private readonly prepare: (page: string) => string,
  ) {}

  async serve(request: IncomingMessage, response: ServerResponse): Promise<void> {
    if (request.method !== 'GET' && request.method !== 'HEAD')
      return void response.writeHead(405).end();
    const path = new URL(request.url!, 'http://app').pathname;
    // `index.html` is never sent raw: even when asked for by name, it must pass through `prepare`
    // below.
    const file = path !== PAGE && (await this.read(path));
    if (file) return this.send(request, response, path, file);
    // Without this, a missing script would be answered with status 200 and HTML.
    if (FILE.test(path)) return void response.writeHead(404).end('Not found');
    const page = await this.read(PAGE);
    const text = page ? this.prepare(page.toString()) : NOT_BUILT;
    return this.send(request, response, PAGE, Buffer.from(text));
  }

  private async read(path: string): Promise<Buffer | undefined> {
    if (!FILE.test(path)) return undefined;
    try {
      // Decoding comes first, so that encoded slashes count when `..` is resolved: `/..%2Fa.js`
      // becomes `/../a.js` and then `/a.js`, which is looked up in the folder.
      const inside = normalize(decodeURIComponent(path));
      return await readFile(join(this.folder, inside));
    } catch {
      return undefined;
    }
  }

  private async send(
    request: IncomingMessage,
    response: ServerResponse,
    path: string,
    data: Buffer,
  ): Promise<void> {
    const type = TYPES[extname(path)] ?? 'application/octet-stream';
    const tag = `"${createHash('sha1').update(data).digest('base64url')}"`;
    response.setHeader('Content-Type', type);
    response.setHeader('ETag', tag);
    response.setHeader('Vary', 'Accept-Encoding');
    response.setHeader(
      'Cache-Control',
      NEVER_CHANGES.test(path) ? 'public, max-age=31536000, immutable' : 'no-cache',
    );
    if (request.headers['if-none-match'] === tag) return void response.writeHead(304).end();
    const isZipped =
      COMPRESSED.test(type) && /gzip/.test(String(request.headers['accept-encoding']));
    if (isZipped) response.setHeader('Content-Encoding', 'gzip');
    const body = isZipped ? await this.zip(tag, data) : data;
    response.setHeader('Content-Length', body.length);
    response.end(request.method === 'HEAD' ? undefined : body);
  }

  private zip(tag: string, data: Buffer): Promise<Buffer> {
    let zipped = AppFiles.zipped.get(tag);
    if (!zipped) {
      zipped = promisify(gzip)(data);
      // The promise is stored before it settles, so requests that arrive meanwhile wait for the
      // same compression.
      AppFiles.zipped.set(tag, zipped);
    }
    return zipped;
  }
}
