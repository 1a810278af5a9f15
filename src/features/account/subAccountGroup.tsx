import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';

declare module '#/shared/navigation/core/routes' {
  interface Routes {
    SubAccountSwitch: undefined;
  }
}

export const subAccountGroup: NavigationGroup = () => null;
