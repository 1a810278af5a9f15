import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';

export const convertGroup: NavigationGroup = () => null;
