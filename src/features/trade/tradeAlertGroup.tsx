import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';

declare module '#/shared/navigation/core/routes' {
  interface Routes {
    AlertCreate: { market: string; type: string };
  }
}

export const tradeAlertGroup: NavigationGroup = () => null;
