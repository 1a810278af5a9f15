/*
 * Registers the two whitelist routes and adds them to the app's route types; each screen's module
 * is loaded through a dynamic import.
 */
import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';
import { routeScreen } from '#/shared/navigation/core/stackScreen';

declare module '#/shared/navigation/core/routes' {
  interface Routes {
    Whitelist: undefined;
    AddAddress: undefined;
  }
}

export const whitelistGroup: NavigationGroup = () => (
  <>
    {routeScreen('Whitelist', () => import('./screens/WhitelistScreen'))}
    {routeScreen('AddAddress', () => import('./screens/AddAddressScreen'))}
  </>
);
