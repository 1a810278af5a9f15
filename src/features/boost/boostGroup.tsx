import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';

export const boostGroup: NavigationGroup = () => null;
