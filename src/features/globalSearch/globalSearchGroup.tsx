import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';
import { NO_HEADER_BEFORE_GLASS } from '#/shared/navigation/core/navigationOptions';
import { stackScreen } from '#/shared/navigation/core/stackScreen';

declare module '#/shared/navigation/core/routes' {
  interface Routes {
    GlobalSearch: undefined;
  }
}

export const globalSearchGroup: NavigationGroup = () =>
  stackScreen({
    name: 'GlobalSearch',
    getComponent: () => import('./screens/GlobalSearchScreen').then((m) => m.GlobalSearchScreen),
    options: NO_HEADER_BEFORE_GLASS,
  });
