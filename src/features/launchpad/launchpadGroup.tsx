import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';

export const launchpadGroup: NavigationGroup = () => null;
