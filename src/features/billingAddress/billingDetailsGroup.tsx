import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';

export const billingDetailsGroup: NavigationGroup = () => null;
