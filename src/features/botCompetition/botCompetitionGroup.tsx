import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';

export const botCompetitionGroup: NavigationGroup = () => null;
