import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';

export const kycGroup: NavigationGroup = () => null;
