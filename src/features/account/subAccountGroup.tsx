import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';

export const subAccountGroup: NavigationGroup = () => null;
