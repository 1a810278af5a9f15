/*
 * Declares what the borrowing screens take as params and registers the screens with the navigator.
 * Each screen's module is imported through a function, so it is loaded when asked for and not
 * together with this group. The form and its confirmation are left out where the feature is hidden
 * for good, so there is no such route to navigate to then.
 */
import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';
import { routeScreen, stackScreen } from '#/shared/navigation/core/stackScreen';
import type { BalanceType } from '#/shared/other/core/constants/appConstants';
import { featureIsHiddenForever } from '#/shared/other/features/featureStatus';

/**
 * Merges into the shared Routes interface, which lets code typed by it check the params of these
 * screens. The keys have to match the names registered below.
 */
declare module '#/shared/navigation/core/routes' {
  interface Routes {
    BorrowPartiallyRepay: { ticker: string };
    BorrowFullyRepay: { ticker: string };
    BorrowSuccess: undefined;
    BorrowActiveDetails: { ticker: string };
    Borrow: { tab?: string; ticker?: string } | undefined;
    BorrowConfirm: {
      /** All that leaves the collateral; what it lacks of that is borrowed. */
      amount: string;
      balanceType?: BalanceType;
      fromTransfer?: boolean;
      ticker: string;
    };
  }
}

/** Loans that exist can be followed and repaid even where borrowing is hidden for good. */
export const borrowGroup: NavigationGroup = ({ features, t }) => (
  <>
    {routeScreen('BorrowPartiallyRepay', () => import('./screens/BorrowPartiallyRepayScreen'), {
      headerTitle: t('screen.borrow.repayPartially.title'),
    })}
    {routeScreen('BorrowFullyRepay', () => import('./screens/BorrowFullyRepayScreen'), {
      headerTitle: t('screen.borrow.repayFully.title'),
    })}
    {routeScreen('BorrowSuccess', () => import('./screens/BorrowSuccessScreen'))}
    {routeScreen('BorrowActiveDetails', () => import('./screens/BorrowActiveDetailsScreen'), {
      headerTitle: t('screen.borrow.details.title'),
    })}
    {!featureIsHiddenForever(features.borrow) && (
      <>
        {stackScreen({
          name: 'Borrow',
          // The ticker tells one Borrow screen from another: opening it for a second currency
          // doesn't reuse the first one's screen, while a change of tab alone keeps it. Params may
          // be missing altogether, hence the optional access.
          getId: ({ params }) => params?.ticker,
          getComponent: () => import('./screens/BorrowScreen').then((m) => m.BorrowScreen),
          options: { headerTitle: t('screen.borrow.title') },
        })}
        {routeScreen('BorrowConfirm', () => import('./screens/BorrowConfirmScreen'), {
          headerTitle: t('screen.borrow.confirm.title'),
        })}
      </>
    )}
  </>
);
