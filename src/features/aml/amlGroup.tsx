import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';

declare module '#/shared/navigation/core/routes' {
  interface Routes {
    AmlCheckCreate: undefined;
  }
}

export const amlGroup: NavigationGroup = () => null;
