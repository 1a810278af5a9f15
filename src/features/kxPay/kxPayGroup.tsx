import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';

export const kxPayGroup: NavigationGroup = () => null;
