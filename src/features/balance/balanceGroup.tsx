import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';

export const balanceGroup: NavigationGroup = () => null;
