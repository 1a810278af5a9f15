import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';

export const devGroup: NavigationGroup = () => null;
