import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';

export const accountGroup: NavigationGroup = () => null;
