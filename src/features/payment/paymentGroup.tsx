import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';

export const paymentGroup: NavigationGroup = () => null;
