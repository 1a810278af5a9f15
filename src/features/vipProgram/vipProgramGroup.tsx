import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';

declare module '#/shared/navigation/core/routes' {
  interface Routes {
    VipProgram: undefined;
  }
}

export const vipProgramGroup: NavigationGroup = () => null;
