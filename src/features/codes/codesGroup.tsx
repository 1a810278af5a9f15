import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';

export const codesGroup: NavigationGroup = () => null;
