import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';

declare module '#/shared/navigation/core/routes' {
  interface Routes {
    AccountLifeCellLanding: undefined;
  }
}

export const ussdGroup: NavigationGroup = () => null;
