type Storage = { getString: (key: string) => string | undefined; getAllKeys: () => string[] };

/** Lets the query cache's browser extension, the browser's console and the tour into the app. */
export function debuggerPluginsConnect(plugins: {
  navigation: unknown;
  queryClient: unknown;
  storages: Record<string, Storage>;
  /** Opens any screen. */
  navigate: (name: string, params?: object) => void;
  /** Opens what the system would open for a link of the app. */
  link: (link: string) => void;
}): void {
  Object.assign(globalThis, {
    __NAVIGATION__: plugins.navigation,
    __TANSTACK_QUERY_CLIENT__: plugins.queryClient,
    __STORAGES__: plugins.storages,
    __navigate: plugins.navigate,
    __link: plugins.link,
  });
}
