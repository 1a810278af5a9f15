// In a built app a lazily loaded module comes in several files, which it shares with others. Loaded
// before the app's own modules, since some of them ask for others at once, and after the loader.
import 'expo';

type Loader = (path: string) => Promise<void>;

const page = globalThis as {
  __loadBundleAsync?: Loader;
  __chunks?: { files: string[]; filesOf: Record<string, number[]> };
};

const { __loadBundleAsync: load, __chunks: chunks } = page;

if (load && chunks) {
  page.__loadBundleAsync = async (id) => {
    await Promise.all((chunks.filesOf[id] ?? []).map((index) => load(chunks.files[index]!)));
  };
}
