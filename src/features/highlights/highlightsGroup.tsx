import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';

export const highlightsGroup: NavigationGroup = () => null;
