/*
 * Answers requests for a built single-page app out of one folder. `send` turns the address into a
 * file through `find`, sets type, caching, tag and policy headers, and then replies with 404, 304
 * or the content. The tag comes from the file's size and modification time and is also part of the
 * key under which `content` keeps the encoded bytes in memory. A file that is rewritten therefore
 * gets a new tag and a new cache entry without a restart.
 */
import { readFile, stat } from 'node:fs/promises';
import { extname, join, normalize } from 'node:path';
import { promisify } from 'node:util';
import { brotliCompress, constants, gzip } from 'node:zlib';
import type { FastifyReply, FastifyRequest } from 'fastify';

const TYPES: Record<string, string> = {
  '.html': 'text/html; charset=utf-8',
  '.js': 'text/javascript; charset=utf-8',
  '.css': 'text/css; charset=utf-8',
  '.json': 'application/json; charset=utf-8',
  '.map': 'application/json; charset=utf-8',
  '.webmanifest': 'application/manifest+json',
  '.svg': 'image/svg+xml',
  '.png': 'image/png',
  '.jpg': 'image/jpeg',
  '.webp': 'image/webp',
  '.ico': 'image/x-icon',
  '.woff2': 'font/woff2',
  '.woff': 'font/woff',
  '.ttf': 'font/ttf',
  '.wasm': 'application/wasm',
};
/**
 * Formats that are compressed by themselves, such as PNG or WOFF2, are left out: a second pass
 * would cost time and save next to nothing.
 */
const COMPRESSED = new Set(['.html', '.js', '.css', '.json', '.svg', '.ttf', '.wasm', '.map']);
/** How long a browser may keep what it got, as in `docs/nginx.conf`. */
const KEPT: [name: RegExp, rule: string][] = [
  [/[.-][0-9a-f]{16,}\./, 'max-age=31536000, immutable'],
  [/\.woff2$/, 'max-age=86400'],
];

/** A path of the web server's `policy.conf`, or "default", and what the pages there may do. */
const POLICY_LINE = /^(\S+) +"(.+)";$/gm;

type Encoding = 'br' | 'gzip' | 'identity';

const compressors: Record<Encoding, (content: Buffer) => Promise<Buffer>> = {
  // Quality 7 of at most 11: the first visitor waits for this compression, and the top levels are
  // much slower.
  br: (content) =>
    promisify(brotliCompress)(content, { params: { [constants.BROTLI_PARAM_QUALITY]: 7 } }),
  gzip: (content) => promisify(gzip)(content),
  identity: async (content) => content,
};

function encodingChoose(request: FastifyRequest, extension: string): Encoding {
  const accepted = String(request.headers['accept-encoding'] ?? '');
  if (!COMPRESSED.has(extension)) return 'identity';
  return /\bbr\b/.test(accepted) ? 'br' : /\bgzip\b/.test(accepted) ? 'gzip' : 'identity';
}

/** The built app in a folder. Files are compressed once, when they are first asked for. */
export class AppFiles {
  private readonly cache = new Map<string, Promise<Buffer>>();

  constructor(private readonly folder: string) {}

  /** Sends the file behind the path; for every other path the app itself, which routes there. */
  async send(request: FastifyRequest, reply: FastifyReply): Promise<FastifyReply> {
    const path = normalize(decodeURIComponent(new URL(request.url, 'http://app').pathname));
    // A path without an extension, such as `/markets`, gets the app's page. A missing `/old.js`
    // gets 404 instead, so a browser never receives HTML where it expects a script.
    const file = (await this.find(path)) ?? (extname(path) ? null : await this.find('/index.html'));
    if (!file) return reply.status(404).type('text/plain').send('Not found');
    const extension = extname(file.path);
    // Both numbers are in base 36: a size of 1296 bytes becomes `100`.
    const etag = `"${file.size.toString(36)}-${file.modified.toString(36)}"`;
    reply
      .type(TYPES[extension] ?? 'application/octet-stream')
      .header('cache-control', KEPT.find(([name]) => name.test(file.path))?.[1] ?? 'no-cache')
      .header('vary', 'accept-encoding')
      .header('etag', etag);
    if (extension === '.html') {
      // The name is that of the file found, so every path that the app routes itself shares the
      // policy of `/index.html`.
      const policy = await this.policy(file.name);
      if (policy) reply.header('content-security-policy', policy);
    }
    if (request.headers['if-none-match'] === etag) return reply.status(304).send();
    const encoding = encodingChoose(request, extension);
    if (encoding !== 'identity') reply.header('content-encoding', encoding);
    return reply.send(await this.content(file.path, etag, encoding));
  }

  /** What a page may do: the release says it. */
  private async policy(path: string): Promise<string | undefined> {
    // Read again for each page, so a new policy applies at once. Without the file there are no
    // policies, and the header is left out.
    const text = await readFile(join(this.folder, 'policy.conf'), 'utf8').catch(() => '');
    const policies = new Map(
      Array.from(text.matchAll(POLICY_LINE), ([, of, rules]) => [of, rules]),
    );
    return policies.get(path) ?? policies.get('default');
  }

  private async find(path: string) {
    const full = join(this.folder, path);
    const info = await stat(full).catch(() => null);
    return info?.isFile()
      ? { name: path, path: full, size: info.size, modified: Math.round(info.mtimeMs) }
      : null;
  }

  private content(path: string, etag: string, encoding: Encoding): Promise<Buffer> {
    const key = `${path} ${etag} ${encoding}`;
    // The promise is kept, not its result, so requests that arrive during the first compression
    // wait for the same one.
    const known = this.cache.get(key) ?? readFile(path).then(compressors[encoding]);
    this.cache.set(key, known);
    return known;
  }
}
