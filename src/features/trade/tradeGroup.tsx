import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';

export const tradeGroup: NavigationGroup = () => null;
