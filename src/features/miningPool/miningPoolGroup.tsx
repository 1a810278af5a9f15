import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';

export const miningPoolGroup: NavigationGroup = () => null;
