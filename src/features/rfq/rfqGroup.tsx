import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';

export const rfqGroup: NavigationGroup = () => null;
