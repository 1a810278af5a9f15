import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';

export const cryptoCardGroup: NavigationGroup = () => null;
