import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';
import { NO_HEADER } from '#/shared/navigation/core/navigationOptions';
import { stackScreen } from '#/shared/navigation/core/stackScreen';

declare module '#/shared/navigation/core/routes' {
  interface Routes {
    Maintenance: undefined;
  }
}

export const maintenanceGroup: NavigationGroup = () =>
  stackScreen({
    name: 'Maintenance',
    getComponent: () => import('./screens/MaintenanceScreen').then((m) => m.MaintenanceScreen),
    options: NO_HEADER,
  });
