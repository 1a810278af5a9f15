import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';

declare module '#/shared/navigation/core/routes' {
  interface Routes {
    Grid: { market: string };
  }
}

export const gridGroup: NavigationGroup = () => null;
