import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';

export const withdrawGroup: NavigationGroup = () => null;
