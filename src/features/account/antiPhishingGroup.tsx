import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';

export const antiPhishingGroup: NavigationGroup = () => null;
