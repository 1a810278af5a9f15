import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';

export const tradingCompetitionGroup: NavigationGroup = () => null;
