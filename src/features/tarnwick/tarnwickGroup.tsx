import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';

export const tarnwickGroup: NavigationGroup = () => null;
