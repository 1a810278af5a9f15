import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';

export const savedCardsGroup: NavigationGroup = () => null;
