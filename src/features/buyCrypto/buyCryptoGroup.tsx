import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';

export const buyCryptoGroup: NavigationGroup = () => null;
