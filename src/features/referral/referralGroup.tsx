import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';

export const referralGroup: NavigationGroup = () => null;
