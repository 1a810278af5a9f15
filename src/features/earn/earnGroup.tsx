import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';

export const earnGroup: NavigationGroup = () => null;
