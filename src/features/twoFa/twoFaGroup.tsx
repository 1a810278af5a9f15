import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';

export const twoFaGroup: NavigationGroup = () => null;
