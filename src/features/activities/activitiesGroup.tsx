import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';
import type { ActivitiesTab } from './core/ActivitiesTab';

declare module '#/shared/navigation/core/routes' {
  interface Routes {
    Activities: { tab?: ActivitiesTab } | undefined;
  }
}

export const activitiesGroup: NavigationGroup = () => null;
