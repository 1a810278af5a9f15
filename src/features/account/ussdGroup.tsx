import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';

export const ussdGroup: NavigationGroup = () => null;
