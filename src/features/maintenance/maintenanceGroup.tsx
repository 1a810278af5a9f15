/*
 * Registers the Maintenance screen without a header, with its code behind a dynamic import.
 */
import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';
import { NO_HEADER } from '#/shared/navigation/core/navigationOptions';
import { routeScreen } from '#/shared/navigation/core/stackScreen';

/**
 * Merges the route into the shared Routes interface, which makes its name known to the types;
 * undefined means that it takes no params.
 */
declare module '#/shared/navigation/core/routes' {
  interface Routes {
    Maintenance: undefined;
  }
}

export const maintenanceGroup: NavigationGroup = () =>
  routeScreen('Maintenance', () => import('./screens/MaintenanceScreen'), NO_HEADER);
