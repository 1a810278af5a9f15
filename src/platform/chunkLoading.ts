// What `import()` loads its files with. Stands before the app's own modules, since some of them ask
// for others at once.
import { appOutdatedTell } from './appOutdated';
import { ChunkMissingError } from './ChunkMissingError';
import { chunkTextsHandOver } from './chunkTexts';

type Loader = (path: string) => Promise<void>;

type Chunks = {
  /** The files of what every start needs next; the page loads them behind the start's own. */
  next: string[];
  /** How many of those have come; they count themselves. */
  nextCount: number;
  /** The further files of the first screen's lazily loaded modules. */
  first: Record<string, string[]>;
  /** Brings `table`, which tells the files of all the others. */
  tableFile: string;
  table?: { files: string[]; filesOf: Record<string, number[]> };
};

const page = globalThis as { __loadBundleAsync?: Loader; __chunks?: Chunks };

const loading = new Map<string, Promise<void>>();

/** Whether the server answers, but not with this file. Some give the app's page in its place. */
async function fileIsGone(file: string): Promise<boolean> {
  try {
    const { headers, status } = await fetch(file, { method: 'HEAD', cache: 'no-store' });
    return status === 404 || status === 410 || /html/.test(headers.get('content-type') ?? '');
  } catch {
    return false;
  }
}

function fileFetch(file: string): Promise<void> {
  return new Promise((resolve, reject) => {
    const script = document.createElement('script');
    script.src = file;
    const fail = async () => {
      loading.delete(file);
      script.remove();
      if (await fileIsGone(file)) appOutdatedTell();
      reject(new ChunkMissingError(`${file} could not be loaded`));
    };
    // A page in the place of a script comes, and can't be read.
    let isUnreadable = false;
    const onError = ({ filename }: ErrorEvent) => {
      isUnreadable ||= filename === script.src;
    };
    addEventListener('error', onError);
    script.onload = () => {
      removeEventListener('error', onError);
      if (isUnreadable) void fail();
      else resolve();
    };
    script.onerror = () => {
      removeEventListener('error', onError);
      void fail();
    };
    document.head.append(script);
  });
}

function fileLoad(file: string): Promise<void> {
  const known = loading.get(file) ?? fileFetch(file);
  loading.set(file, known);
  return known;
}

function chunksLoader(chunks: Chunks): Loader {
  // Told when all scripts of the page have run, or failed to come.
  const pageRead = new Promise((resolve) => {
    document.addEventListener('DOMContentLoaded', resolve, { once: true });
  });
  const isNextThere = () => chunks.nextCount >= chunks.next.length;
  const nextLoad = async () => {
    if (isNextThere()) return;
    await pageRead;
    if (!isNextThere()) await Promise.all(chunks.next.map(fileLoad));
  };
  const filesFind = async (id: string) => {
    await fileLoad(chunks.tableFile);
    const { files, filesOf } = chunks.table!;
    return filesOf[id]!.map((index) => files[index]!);
  };
  return async (id) => {
    const files = chunks.first[id] ?? (await filesFind(id));
    await Promise.all([nextLoad(), ...files.map(fileLoad)]);
    chunkTextsHandOver();
  };
}

if (__DEV__) {
  // The development server has a loader of its own, which also brings changed modules.
  require('expo');
} else {
  page.__loadBundleAsync = page.__chunks ? chunksLoader(page.__chunks) : fileLoad;
}
