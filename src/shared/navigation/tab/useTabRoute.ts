import type { TabName, TabRoutes } from '../core/routes';
import { type RouteOf, useRoute } from '../core/useRoute';

/** The route of the calling tab screen, with the parameters that it was opened with. */
export function useTabRoute<Name extends TabName = never>(): RouteOf<TabRoutes, Name> {
  return useRoute() as RouteOf<TabRoutes, Name>;
}
