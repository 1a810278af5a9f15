// What `import()` loads its files with. Stands before the app's own modules, since some of them ask
// for others at once.
import { appOutdatedTell } from './appOutdated';
import { ChunkMissingError } from './ChunkMissingError';
import { chunkTextsHandOver } from './chunkTexts';
import { scriptRun } from './scriptRun';

type Loader = (path: string) => Promise<void>;

type Chunks = {
  /** The files of what every start needs next, before any other. */
  next: string[];
  /** The further files of the first screen's lazily loaded modules. */
  first: Record<string, string[]>;
  /** Brings `table`, which tells the files of all the others. */
  tableFile: string;
  table?: { files: string[]; filesOf: Record<string, number[]> };
};

const page = globalThis as { __loadBundleAsync?: Loader; __chunks?: Chunks };

const ask = async (address: string, cache: RequestCache) =>
  fetch(address, { cache, signal: AbortSignal.timeout(ASK_TIMEOUT) });

const loading = new Map<string, Promise<void>>();

/** What a page of the app starts with: each release has files of its own. */
const START_FILES = /\/_expo\/static\/js\/web\/start-\w+\.js/g;
const ASK_TIMEOUT = 10_000;
/** Enough for the largest file on a slow line. Later the user may try again, which costs nothing. */
const SCRIPT_TIMEOUT = 45_000;

/** Whether the server has a newer release. What isn't the app's page, such as a proxy's, says nothing. */
async function releaseIsOther(): Promise<boolean> {
  try {
    const answer = await ask('/index.html', 'no-store');
    const files = answer.ok ? (await answer.text()).match(START_FILES) : null;
    return files?.some((file) => !document.querySelector(`script[src="${file}"]`)) ?? false;
  } catch {
    return false;
  }
}

/** All files of a screen fail together. */
let releaseAsking: Promise<boolean> | undefined;

async function fileFetch(file: string): Promise<void> {
  if (await scriptRun(file, SCRIPT_TIMEOUT)) return;
  releaseAsking ??= releaseIsOther();
  const isOther = await releaseAsking;
  releaseAsking = undefined;
  if (isOther) {
    appOutdatedTell();
  } else {
    // A proxy or a hotspot may have answered in its place, and the browser may have kept that.
    await ask(file, 'reload').catch(() => {});
    if (await scriptRun(file, SCRIPT_TIMEOUT)) return;
  }
  throw new ChunkMissingError(`${file} could not be loaded`);
}

function fileLoad(file: string): Promise<void> {
  const known = loading.get(file) ?? fileFetch(file);
  loading.set(file, known);
  known.catch(() => loading.delete(file));
  return known;
}

function chunksLoader(chunks: Chunks): Loader {
  const filesFind = async (id: string) => {
    await fileLoad(chunks.tableFile);
    const { files, filesOf } = chunks.table!;
    return filesOf[id]!.map((index) => files[index]!);
  };
  return async (id) => {
    const files = chunks.first[id] ?? (await filesFind(id));
    await Promise.all([...chunks.next, ...files].map(fileLoad));
    chunkTextsHandOver();
  };
}

if (__DEV__) {
  // The development server has a loader of its own, which also brings changed modules.
  require('expo');
} else {
  page.__loadBundleAsync = page.__chunks ? chunksLoader(page.__chunks) : fileLoad;
}
