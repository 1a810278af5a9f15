import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';

export const globalSearchGroup: NavigationGroup = () => null;
