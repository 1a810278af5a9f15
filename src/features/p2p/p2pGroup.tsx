import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';

export const p2pGroup: NavigationGroup = () => null;
