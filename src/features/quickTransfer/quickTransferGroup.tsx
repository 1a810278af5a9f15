import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';

export const quickTransferGroup: NavigationGroup = () => null;
