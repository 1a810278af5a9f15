import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';

export const depositGroup: NavigationGroup = () => null;
