import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';

export const borrowGroup: NavigationGroup = () => null;
