import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';

declare module '#/shared/navigation/core/routes' {
  interface Routes {
    BundlesHome: { initialTab?: 'availablePlans' | 'myPlans' } | undefined;
  }
}

export const bundlesGroup: NavigationGroup = () => null;
