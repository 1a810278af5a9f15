import { build } from './buildRecord';
import { sha256 } from './packageOpen';

// Every build and every package has a cache of its own, with all files of the app under their paths.

const PREFIX = 'app/';
const BUILD_CACHE = `${PREFIX}build/${build.hash}`;
const INSTALL_PARALLEL = 8;

const TYPES: Record<string, string> = {
  css: 'text/css',
  html: 'text/html; charset=utf-8',
  js: 'text/javascript',
  json: 'application/json',
  png: 'image/png',
  svg: 'image/svg+xml',
  ttf: 'font/ttf',
  wasm: 'application/wasm',
  webmanifest: 'application/manifest+json',
  woff2: 'font/woff2',
};

function packageCacheName(hash: string): string {
  return `${PREFIX}package/${hash}`;
}

/** The file from an older build's cache if it is still the same, else from the server. */
async function buildFileGet(path: string, hash: string): Promise<Response> {
  const kept = await caches.match(path);
  if (kept && (await sha256(await kept.clone().arrayBuffer())) === hash) return kept;
  // A fixed name may have changed its content; names with a hash in them never do.
  const response = await fetch(path, { cache: hashedName.test(path) ? 'default' : 'no-cache' });
  if (!response.ok || (await sha256(await response.clone().arrayBuffer())) !== hash) {
    throw new Error(`${path} isn't the file of this build`);
  }
  return response;
}

const hashedName = /[.-][0-9a-f]{16,}\./;

/** Keeps all files of this build. Fails as a whole when one of them can't be had. */
export async function buildFilesInstall(): Promise<void> {
  const cache = await caches.open(BUILD_CACHE);
  const waiting = Object.entries(build.files);
  const work = async () => {
    for (let next = waiting.pop(); next; next = waiting.pop()) {
      const [path, hash] = next;
      await cache.put(path, await buildFileGet(path, hash));
    }
  };
  await Promise.all(Array.from({ length: INSTALL_PARALLEL }, work));
}

export async function packageFilesKeep(
  hash: string,
  files: Record<string, Uint8Array>,
): Promise<void> {
  const name = packageCacheName(hash);
  await caches.delete(name);
  const cache = await caches.open(name);
  for (const [path, content] of Object.entries(files)) {
    const type = TYPES[path.split('.').at(-1)!] ?? 'application/octet-stream';
    const response = new Response(content as BodyInit, { headers: { 'Content-Type': type } });
    await cache.put(`/${path}`, response);
  }
}

/** A file of a package, or without one of the build. */
export async function appFileGet(path: string, hash?: string): Promise<Response | undefined> {
  return caches.match(path, { cacheName: hash ? packageCacheName(hash) : BUILD_CACHE });
}

/** A file of whatever build or package still has it: pages may run older ones. */
export function appFileFind(path: string): Promise<Response | undefined> {
  return caches.match(path);
}

/** Deletes what no start can need any more. */
export async function appFilesClean(packageHashes: readonly string[]): Promise<void> {
  const kept = new Set([BUILD_CACHE, ...packageHashes.map(packageCacheName)]);
  const names = (await caches.keys()).filter((name) => name.startsWith(PREFIX) && !kept.has(name));
  await Promise.all(names.map((name) => caches.delete(name)));
}
