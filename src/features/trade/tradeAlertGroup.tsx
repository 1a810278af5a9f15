import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';

export const tradeAlertGroup: NavigationGroup = () => null;
