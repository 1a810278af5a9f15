import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';

export const cognaraGroup: NavigationGroup = () => null;
