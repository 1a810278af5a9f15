import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';

export const affiliateGroup: NavigationGroup = () => null;
