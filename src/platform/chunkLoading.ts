// What `import()` loads its files with. Stands before the app's own modules, since some of them ask
// for others at once.

type Loader = (path: string) => Promise<void>;

type Chunks = {
  /** The files of what every start needs next; the page loads them behind the start's own. */
  next: string[];
  /** How many of those have come; they count themselves. */
  nextCount: number;
  files: string[];
  /** Numbers of the files that a lazily loaded module comes in. */
  filesOf: Record<string, number[]>;
};

const page = globalThis as { __loadBundleAsync?: Loader; __chunks?: Chunks };

const loading = new Map<string, Promise<void>>();

function fileFetch(file: string): Promise<void> {
  return new Promise((resolve, reject) => {
    const script = document.createElement('script');
    script.src = file;
    script.onload = () => resolve();
    script.onerror = () => {
      loading.delete(file);
      script.remove();
      reject(new Error(`${file} could not be loaded`));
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
  return async (id) => {
    const files = (chunks.filesOf[id] ?? []).map((index) => fileLoad(chunks.files[index]!));
    await Promise.all([nextLoad(), ...files]);
  };
}

if (__DEV__) {
  // The development server has a loader of its own, which also brings changed modules.
  require('expo');
} else {
  page.__loadBundleAsync = page.__chunks ? chunksLoader(page.__chunks) : fileLoad;
}
