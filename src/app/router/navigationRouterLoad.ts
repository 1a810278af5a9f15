import { loadUntilThere } from '#/shared/other/core/loadUntilThere';

let loading: Promise<typeof import('./NavigationRouter')> | undefined;

/** The router's code arrives while the app starts, instead of holding the start up. */
export function navigationRouterLoad() {
  loading ??= loadUntilThere(() => import('./NavigationRouter'));
  return loading;
}
