/*
 * Registers the GlobalSearch route, which takes no parameters, and hands its screen over as a
 * dynamic import, which runs when the loader is called.
 */
import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';
import { NO_HEADER_BEFORE_GLASS } from '#/shared/navigation/core/navigationOptions';
import { routeScreen } from '#/shared/navigation/core/stackScreen';

declare module '#/shared/navigation/core/routes' {
  interface Routes {
    GlobalSearch: undefined;
  }
}

export const globalSearchGroup: NavigationGroup = () =>
  routeScreen('GlobalSearch', () => import('./screens/GlobalSearchScreen'), NO_HEADER_BEFORE_GLASS);
