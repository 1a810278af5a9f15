import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';

export const autoInvestGroup: NavigationGroup = () => null;
