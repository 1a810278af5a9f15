import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';

export const apiGroup: NavigationGroup = () => null;
