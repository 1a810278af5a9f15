import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';

declare module '#/shared/navigation/core/routes' {
  interface Routes {
    ReferralDashboard: undefined;
  }
}

export const referralGroup: NavigationGroup = () => null;
