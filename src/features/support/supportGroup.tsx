import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';

export const supportGroup: NavigationGroup = () => null;
