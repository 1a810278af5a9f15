import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';

export const predictionsGroup: NavigationGroup = () => null;
