import { APP_COPIES as FILES, roomIsShort } from '../platform/appCopies';
import { promiseQueueMake } from '../shared/other/core/promiseQueueMake';
import { build } from './buildRecord';
import { sha256 } from './packageOpen';

// Files are kept under the hash of their content, so that builds and packages share what they have
// in common. Which file is whose tell the lists, one for each build and package.

/** The hashes of files by their paths. */
type FileList = Record<string, string>;

const LISTS = 'app/lists';
const HEADERS = 'app/headers';
const BUILD_LIST = `/build/${build.hash}`;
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

/** Packages are kept and old files deleted in turn, so that neither undoes the other's work. */
export const appFilesWork = promiseQueueMake();

const packageList = (hash: string) => `/package/${hash}`;
const pathOf = ({ url }: Request) => new URL(url).pathname;

/** Lists that were read before: they never change. */
const lists = new Map([[BUILD_LIST, build.files]]);

async function listKeep(name: string, list: FileList): Promise<void> {
  await (await caches.open(LISTS)).put(name, new Response(JSON.stringify(list)));
}

async function listGet(name: string): Promise<FileList> {
  const known = lists.get(name);
  if (known) return known;
  const stored = await caches.match(name, { cacheName: LISTS });
  if (!stored) return {};
  const list = (await stored.json()) as FileList;
  lists.set(name, list);
  return list;
}

async function fileGet(hash: string | undefined): Promise<Response | undefined> {
  return hash ? caches.match(`/${hash}`, { cacheName: FILES }) : undefined;
}

const hashedName = /[.-][0-9a-f]{16,}\./;

async function fileFetch(path: string, hash: string, mode?: RequestCache): Promise<Response> {
  // A fixed name may have changed its content; names with a hash in them never do.
  const cache = mode ?? (hashedName.test(path) ? 'default' : 'no-cache');
  const response = await fetch(path, { cache });
  if (!response.ok || (await sha256(await response.clone().arrayBuffer())) !== hash) {
    throw new Error(`${path} isn't the file of this build`);
  }
  return response;
}

async function buildFilesMissing(cache: Cache): Promise<[path: string, hash: string][]> {
  const kept = new Set((await cache.keys()).map(pathOf));
  return Object.entries(build.files).filter(([, hash]) => !kept.has(`/${hash}`));
}

/** The page that the app starts from. */
export const START_PAGE = '/index.html';
const pages = Object.keys(build.files).filter((path) => path.endsWith('.html'));
const headersName = (path: string) => `/${build.hash}${path}`;

/**
 * Asks what the server says of this build's pages beside their content, above all what they may do.
 * Fails when it has another build's by now: these have rules of their own.
 */
export async function pageHeadersAsk(): Promise<void> {
  // Browsers keep the former policy when a page's content is still the same.
  await fileFetch(START_PAGE, build.files[START_PAGE]!, 'reload');
  const cache = await caches.open(HEADERS);
  await Promise.all(
    pages.map(async (path) => {
      const response = await fetch(path, { cache: 'no-store', method: 'HEAD' });
      if (!response.ok) throw new Error(`${path} is missing`);
      const headers = new Headers(response.headers);
      for (const name of ['Content-Encoding', 'Content-Length']) headers.delete(name);
      await cache.put(headersName(path), new Response(null, { headers }));
    }),
  );
}

/** What the server says of this build's page, or of the start page in its place. */
export async function pageHeadersGet(path: string): Promise<Headers | undefined> {
  const find = (name: string) => caches.match(headersName(name), { cacheName: HEADERS });
  return ((await find(path)) ?? (await find(START_PAGE)))?.headers;
}

/** Deletes what no build or package has whole. */
async function filesPartialClean(): Promise<void> {
  const names = (await (await caches.open(LISTS)).keys()).map(pathOf);
  const hashes = (await Promise.all(names.map(listGet))).flatMap((list) => Object.values(list));
  await cacheClean(FILES, new Set(hashes.map((hash) => `/${hash}`)));
}

/** Keeps all files of this build, or none where there is no room for all. */
export async function buildFilesInstall(): Promise<void> {
  try {
    await buildFilesKeep();
  } catch (error) {
    if (roomIsShort(error)) await filesPartialClean();
    throw error;
  }
}

/** Fails as a whole when one of them can't be had. */
async function buildFilesKeep(): Promise<void> {
  const cache = await caches.open(FILES);
  // Looked at again afterwards: the build before may just have been cleaning up.
  for (;;) {
    const missing = await buildFilesMissing(cache);
    if (missing.length === 0) break;
    const work = async () => {
      for (let next = missing.pop(); next; next = missing.pop()) {
        const [path, hash] = next;
        await cache.put(`/${hash}`, await fileFetch(path, hash));
      }
    };
    await Promise.all(Array.from({ length: INSTALL_PARALLEL }, work));
  }
  await pageHeadersAsk();
  await listKeep(BUILD_LIST, build.files);
}

export async function packageFilesKeep(
  packageHash: string,
  files: Record<string, Uint8Array>,
): Promise<void> {
  const cache = await caches.open(FILES);
  const list: FileList = {};
  for (const [path, content] of Object.entries(files)) {
    const hash = await sha256(content);
    const type = TYPES[path.split('.').at(-1)!] ?? 'application/octet-stream';
    const response = new Response(content as BodyInit, { headers: { 'Content-Type': type } });
    await cache.put(`/${hash}`, response);
    list[`/${path}`] = hash;
  }
  await listKeep(packageList(packageHash), list);
}

/** A file of a package, or without one of the build. */
export async function appFileGet(
  path: string,
  packageHash?: string,
): Promise<Response | undefined> {
  const list = await listGet(packageHash ? packageList(packageHash) : BUILD_LIST);
  return fileGet(list[path]);
}

/** A file of whatever build or package still has it: pages may run older ones. */
export async function appFileFind(path: string): Promise<Response | undefined> {
  for (const request of await (await caches.open(LISTS)).keys()) {
    const file = await fileGet((await listGet(pathOf(request)))[path]);
    if (file) return file;
  }
  return undefined;
}

/** Deletes what no start can need any more. */
export async function appFilesClean(packageHashes: readonly string[]): Promise<void> {
  const names = [BUILD_LIST, ...packageHashes.map(packageList)];
  const hashes = (await Promise.all(names.map(listGet))).flatMap((list) => Object.values(list));
  await cacheClean(LISTS, new Set(names));
  await cacheClean(FILES, new Set(hashes.map((hash) => `/${hash}`)));
  await cacheClean(HEADERS, new Set(pages.map(headersName)));
}

async function cacheClean(name: string, kept: ReadonlySet<string>): Promise<void> {
  const cache = await caches.open(name);
  const outdated = (await cache.keys()).filter((request) => !kept.has(pathOf(request)));
  await Promise.all(outdated.map((request) => cache.delete(request)));
}
