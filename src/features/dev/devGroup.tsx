import { buildIsDevelopment } from '#/shared/env/core/buildInfo';
import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';
import { NO_HEADER } from '#/shared/navigation/core/navigationOptions';
import { stackScreen } from '#/shared/navigation/core/stackScreen';

declare module '#/shared/navigation/core/routes' {
  interface Routes {
    E2eSession: { cookies?: string } | undefined;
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
      {stackScreen({
        name: 'E2eSession',
        getComponent: () =>
          import('./screens/E2eSessionScreen').then((module) => module.E2eSessionScreen),
        options: NO_HEADER,
      })}
      {stackScreen({
        name: 'DevServerSelect',
        getComponent: () =>
          import('./screens/DevServerSelectScreen').then((module) => module.DevServerSelectScreen),
        options: { headerTitle: 'Server and region' },
      })}
      {stackScreen({
        name: 'DevCodepushSelect',
        getComponent: () =>
          import('./screens/DevCodepushSelectScreen').then(
            (module) => module.DevCodepushSelectScreen,
          ),
        options: { headerTitle: 'Script update' },
      })}
      {stackScreen({
        name: 'DevCodepushScan',
        getComponent: () =>
          import('./screens/DevCodepushScanScreen').then((module) => module.DevCodepushScanScreen),
        options: { headerTitle: 'Scan a key' },
      })}
      {stackScreen({
        name: 'DevNetwork',
        getComponent: () =>
          import('./screens/DevNetworkScreen').then((module) => module.DevNetworkScreen),
        options: { headerTitle: 'Network' },
      })}
      {stackScreen({
        name: 'DeveloperSettings',
        getComponent: () =>
          import('./screens/DeveloperSettings').then((module) => module.DeveloperSettings),
        options: { headerTitle: 'Developer settings' },
      })}
    </>
  );
