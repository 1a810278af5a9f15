import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';

export const amlGroup: NavigationGroup = () => null;
