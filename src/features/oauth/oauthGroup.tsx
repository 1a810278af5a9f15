import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';

export const oauthGroup: NavigationGroup = () => null;
