import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';
import { stackScreen } from '#/shared/navigation/core/stackScreen';

declare module '#/shared/navigation/core/routes' {
  interface Routes {
    InstitutionalLoan: undefined;
    InstitutionalLoanInfo: undefined;
  }
}

export const institutionalLoanGroup: NavigationGroup = ({ t }) => (
  <>
    {stackScreen({
      name: 'InstitutionalLoan',
      getComponent: () =>
        import('./screens/InstitutionalLoanScreen').then((m) => m.InstitutionalLoanScreen),
    })}
    {stackScreen({
      name: 'InstitutionalLoanInfo',
      getComponent: () =>
        import('./screens/InstitutionalLoanInfoScreen').then((m) => m.InstitutionalLoanInfoScreen),
      options: { headerTitle: t('screen.institutionalLoanInfo.title') },
    })}
  </>
);
