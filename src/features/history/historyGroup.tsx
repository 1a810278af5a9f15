import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';

export const historyGroup: NavigationGroup = () => null;
