import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';

declare module '#/shared/navigation/core/routes' {
  interface Routes {
    AutoInvestPlanList: undefined;
    AutoInvestLanding: undefined;
  }
}

export const autoInvestGroup: NavigationGroup = () => null;
