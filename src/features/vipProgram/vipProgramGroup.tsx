import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';

export const vipProgramGroup: NavigationGroup = () => null;
