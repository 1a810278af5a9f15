type Storage = { getString: (key: string) => string | undefined; getAllKeys: () => string[] };

/** Lets the query cache's browser extension, and the browser's console, look into the app. */
export function debuggerPluginsConnect(plugins: {
  queryClient: unknown;
  storages: Record<string, Storage>;
}): void {
  Object.assign(globalThis, {
    __TANSTACK_QUERY_CLIENT__: plugins.queryClient,
    __STORAGES__: plugins.storages,
  });
}
