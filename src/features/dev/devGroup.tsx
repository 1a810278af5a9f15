/*
 * Registers the developer screens with the navigation and adds their names and params to the
 * Routes type. Outside development builds the group is false and holds no screens, though the type
 * still knows the names. The screens are imported inside functions, so their modules load on
 * demand and not together with the group.
 */
import { buildIsDevelopment } from '#/shared/env/core/buildInfo';
import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';
import { NO_HEADER } from '#/shared/navigation/core/navigationOptions';
import { routeScreen, stackScreen } from '#/shared/navigation/core/stackScreen';

declare module '#/shared/navigation/core/routes' {
  interface Routes {
    /**
     * The cookies are the query parameter that devLinks declares for this screen.
     */
    E2eSession: { cookies?: string } | undefined;
    /**
     * Brings the scanned key back from DevCodepushScan.
     */
    DevCodepushSelect: { scanResult?: string } | undefined;
    DevServerSelect: undefined;
    DevCodepushScan: undefined;
    DevNetwork: undefined;
    DeveloperSettings: undefined;
  }
}

/** The screens of developers and testers; a release has none. */
export const devGroup: NavigationGroup = () =>
  buildIsDevelopment() && (
    <>
      {routeScreen('E2eSession', () => import('./screens/E2eSessionScreen'), NO_HEADER)}
      {routeScreen('DevServerSelect', () => import('./screens/DevServerSelectScreen'), {
        headerTitle: 'Server and region',
      })}
      {routeScreen('DevCodepushSelect', () => import('./screens/DevCodepushSelectScreen'), {
        headerTitle: 'Script update',
      })}
      {routeScreen('DevCodepushScan', () => import('./screens/DevCodepushScanScreen'), {
        headerTitle: 'Scan a key',
      })}
      {routeScreen('DevNetwork', () => import('./screens/DevNetworkScreen'), {
        headerTitle: 'Network',
      })}
      {stackScreen({
        name: 'DeveloperSettings',
        // Picks the named export itself, whereas the routes above hand over the whole module.
        getComponent: () =>
          import('./screens/DeveloperSettings').then((module) => module.DeveloperSettings),
        options: { headerTitle: 'Developer settings' },
      })}
    </>
  );
