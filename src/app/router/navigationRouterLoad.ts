import { sleep } from '#/shared/other/core/sleep';

const RETRY_DELAY = 2_000;

let loading: Promise<typeof import('./NavigationRouter')> | undefined;

async function load(): Promise<typeof import('./NavigationRouter')> {
  try {
    return await import('./NavigationRouter');
  } catch {
    // The network was lost between the page and this file: nothing can be shown without it.
    await sleep(RETRY_DELAY);
    return load();
  }
}

/** The router's code arrives while the app starts, instead of holding the start up. */
export function navigationRouterLoad() {
  loading ??= load();
  return loading;
}
