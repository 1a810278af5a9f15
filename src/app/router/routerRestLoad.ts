import { loadUntilThere } from '#/shared/other/core/loadUntilThere';

/** What a start on the tabs draws its first frame without: all other screens, and the hooks. */
type RouterRest = typeof import('./routerRest');

let loaded: RouterRest | undefined;

export async function routerRestLoad(): Promise<RouterRest> {
  loaded ??= await loadUntilThere(() => import('./routerRest'));
  return loaded;
}

export function routerRestLoaded(): RouterRest | undefined {
  return loaded;
}
