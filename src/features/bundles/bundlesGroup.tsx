import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';

export const bundlesGroup: NavigationGroup = () => null;
