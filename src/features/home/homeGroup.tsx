import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';

export const homeGroup: NavigationGroup = () => null;
