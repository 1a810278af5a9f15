import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';

export const activitiesGroup: NavigationGroup = () => null;
