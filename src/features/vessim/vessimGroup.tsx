import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';

export const vessimGroup: NavigationGroup = () => null;
