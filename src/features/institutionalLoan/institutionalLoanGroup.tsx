/*
 * Registers the two credit line screens and adds their names to the route types.
 */
import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';
import { routeScreen } from '#/shared/navigation/core/stackScreen';

/**
 * Merges into the shared Routes interface, so navigate accepts these names; undefined means that a
 * route takes no parameters.
 */
declare module '#/shared/navigation/core/routes' {
  interface Routes {
    InstitutionalLoan: undefined;
    InstitutionalLoanInfo: undefined;
  }
}

/**
 * InstitutionalLoan gets no title here because its screen sets one itself, together with the
 * header buttons.
 */
export const institutionalLoanGroup: NavigationGroup = ({ t }) => (
  <>
    {routeScreen('InstitutionalLoan', () => import('./screens/InstitutionalLoanScreen'))}
    {routeScreen('InstitutionalLoanInfo', () => import('./screens/InstitutionalLoanInfoScreen'), {
      headerTitle: t('screen.institutionalLoanInfo.title'),
    })}
  </>
);
