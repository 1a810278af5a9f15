import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';

declare module '#/shared/navigation/core/routes' {
  interface Routes {
    InstitutionalLoan: undefined;
  }
}

export const institutionalLoanGroup: NavigationGroup = () => null;
