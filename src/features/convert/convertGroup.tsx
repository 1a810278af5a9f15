/*
 * Registers the convert screen as a stack screen whose module is imported when `getComponent` is
 * called, and types its optional params for the stack and the tab routes alike.
 */
import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';
import { stackScreen } from '#/shared/navigation/core/stackScreen';
import type { ConvertRouteParams } from './core/ConvertRouteParams';

declare module '#/shared/navigation/core/routes' {
  interface Routes {
    Convert: ConvertRouteParams | undefined;
  }
  interface TabRoutes {
    Convert: ConvertRouteParams | undefined;
  }
}

export const convertGroup: NavigationGroup = () =>
  stackScreen({
    name: 'Convert',
    getComponent: () => import('./screens/ConvertScreen').then((m) => m.ConvertScreenStack),
  });
