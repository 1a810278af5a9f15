import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';

export const welcomeGroup: NavigationGroup = () => null;
