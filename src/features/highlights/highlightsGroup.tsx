import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';

declare module '#/shared/navigation/core/routes' {
  interface Routes {
    /** The story grows out of the point that was tapped. */
    Highlights: { originX?: number; originY?: number } | undefined;
  }
}

export const highlightsGroup: NavigationGroup = () => null;
