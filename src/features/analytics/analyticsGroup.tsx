import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';

declare module '#/shared/navigation/core/routes' {
  interface Routes {
    Analytics: { tab?: string } | undefined;
  }
}

export const analyticsGroup: NavigationGroup = () => null;
