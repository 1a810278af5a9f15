import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';

export const whitelistGroup: NavigationGroup = () => null;
