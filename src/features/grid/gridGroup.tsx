import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';

export const gridGroup: NavigationGroup = () => null;
