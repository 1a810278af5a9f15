import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';

declare module '#/shared/navigation/core/routes' {
  interface TabRoutes {
    Home: undefined;
  }
}

export const homeGroup: NavigationGroup = () => null;
