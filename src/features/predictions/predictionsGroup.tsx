import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';

declare module '#/shared/navigation/core/routes' {
  interface Routes {
    Predictions: ({ path?: string } & Readonly<Record<string, string>>) | undefined;
  }
}

export const predictionsGroup: NavigationGroup = () => null;
