import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';

export const checksGroup: NavigationGroup = () => null;
