import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';
import { NO_HEADER } from '#/shared/navigation/core/navigationOptions';
import { stackScreen } from '#/shared/navigation/core/stackScreen';

declare module '#/shared/navigation/core/routes' {
  interface Routes {
    Tarnwick: undefined;
  }
}

export const tarnwickGroup: NavigationGroup = () =>
  stackScreen({
    name: 'Tarnwick',
    getComponent: () => import('./screens/TarnwickScreen').then((m) => m.TarnwickScreen),
    options: NO_HEADER,
  });
