import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';

export const liteGroup: NavigationGroup = () => null;
