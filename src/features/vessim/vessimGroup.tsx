import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';

declare module '#/shared/navigation/core/routes' {
  interface Routes {
    VessimDashboard: undefined;
    VessimStatistics: undefined;
    VessimLeaderboard: undefined;
    VessimDetails: { vessimId: string };
  }
}

export const vessimGroup: NavigationGroup = () => null;
