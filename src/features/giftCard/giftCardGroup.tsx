import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';

export const giftCardGroup: NavigationGroup = () => null;
