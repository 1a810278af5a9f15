import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';

export const scannerGroup: NavigationGroup = () => null;
