import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';

export const analyticsGroup: NavigationGroup = () => null;
