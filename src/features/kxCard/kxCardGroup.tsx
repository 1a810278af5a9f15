import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';

export const kxCardGroup: NavigationGroup = () => null;
