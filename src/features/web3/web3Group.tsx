import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';

export const web3Group: NavigationGroup = () => null;
