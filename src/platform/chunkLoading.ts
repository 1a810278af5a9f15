type Loader = (path: string) => Promise<void>;

const page = globalThis as {
  __loadBundleAsync?: Loader;
  __chunks?: { files: string[]; filesOf: Record<string, number[]> };
};

/** In a built app a lazily loaded module comes in several files, which it shares with others. */
export function chunkLoadingInstall(): void {
  const { __loadBundleAsync: load, __chunks: chunks } = page;
  if (!load || !chunks) {
    return;
  }
  page.__loadBundleAsync = async (id) => {
    await Promise.all((chunks.filesOf[id] ?? []).map((index) => load(chunks.files[index]!)));
  };
}
