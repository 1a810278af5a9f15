import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';

declare module '#/shared/navigation/core/routes' {
  interface Routes {
    Highlights: undefined;
  }
}

export const highlightsGroup: NavigationGroup = () => null;
