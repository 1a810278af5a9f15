import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';

export const botsGroup: NavigationGroup = () => null;
