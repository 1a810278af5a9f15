import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';
import { NO_TITLE } from '#/shared/navigation/core/navigationOptions';
import { stackScreen } from '#/shared/navigation/core/stackScreen';
import type { BalanceType } from '#/shared/other/core/constants/appConstants';
import { featureIsHiddenForever } from '#/shared/other/features/featureStatus';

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
    {stackScreen({
      name: 'BorrowPartiallyRepay',
      getComponent: () =>
        import('./screens/BorrowPartiallyRepayScreen').then((m) => m.BorrowPartiallyRepayScreen),
      options: { headerTitle: t('screen.borrow.repayPartially.title') },
    })}
    {stackScreen({
      name: 'BorrowFullyRepay',
      getComponent: () =>
        import('./screens/BorrowFullyRepayScreen').then((m) => m.BorrowFullyRepayScreen),
      options: { headerTitle: t('screen.borrow.repayFully.title') },
    })}
    {stackScreen({
      name: 'BorrowSuccess',
      getComponent: () =>
        import('./screens/BorrowSuccessScreen').then((m) => m.BorrowSuccessScreen),
      options: NO_TITLE,
    })}
    {stackScreen({
      name: 'BorrowActiveDetails',
      getComponent: () =>
        import('./screens/BorrowActiveDetailsScreen').then((m) => m.BorrowActiveDetailsScreen),
      options: { headerTitle: t('screen.borrow.details.title') },
    })}
    {!featureIsHiddenForever(features.borrow) && (
      <>
        {stackScreen({
          name: 'Borrow',
          getId: ({ params }) => params?.ticker,
          getComponent: () => import('./screens/BorrowScreen').then((m) => m.BorrowScreen),
          options: { headerTitle: t('screen.borrow.title') },
        })}
        {stackScreen({
          name: 'BorrowConfirm',
          getComponent: () =>
            import('./screens/BorrowConfirmScreen').then((m) => m.BorrowConfirmScreen),
          options: { headerTitle: t('screen.borrow.confirm.title') },
        })}
      </>
    )}
  </>
);
