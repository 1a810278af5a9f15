import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';

export const institutionalLoanGroup: NavigationGroup = () => null;
