import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';

export const authGroup: NavigationGroup = () => null;
