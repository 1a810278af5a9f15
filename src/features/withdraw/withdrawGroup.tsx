import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';
import { NO_HEADER, NO_TITLE } from '#/shared/navigation/core/navigationOptions';
import { StackGroup, stackScreen } from '#/shared/navigation/core/stackScreen';
import { featureIsHiddenForever } from '#/shared/other/features/featureStatus';

declare module '#/shared/navigation/core/routes' {
  interface Routes {
    WithdrawalSelect: undefined;
    Withdrawal: { network?: string; ticker: string };
    WithdrawSuccess: { id: string; receive: string; ticker: string };
    WithdrawTravelRuleVerification: { id: string };
    ExpressWithdraw: { token?: string } | undefined;
  }
}

export const withdrawGroup: NavigationGroup = ({ features }) =>
  featureIsHiddenForever(features.withdraw) ? null : (
    <StackGroup screenOptions={NO_TITLE}>
      {stackScreen({
        name: 'Withdrawal',
        getId: ({ params }) => `${params.ticker}/${params.network}`,
        getComponent: () => import('./screens/WithdrawalScreen').then((m) => m.WithdrawalScreen),
      })}
      {stackScreen({
        name: 'WithdrawSuccess',
        getComponent: () =>
          import('./screens/WithdrawSuccessScreen').then((m) => m.WithdrawSuccessScreen),
        options: NO_HEADER,
      })}
      {stackScreen({
        name: 'WithdrawalSelect',
        getComponent: () =>
          import('./screens/WithdrawalSelectScreen').then((m) => m.WithdrawalSelectScreen),
      })}
      {stackScreen({
        name: 'WithdrawTravelRuleVerification',
        getComponent: () =>
          import('./screens/WithdrawTravelRuleVerificationScreen').then(
            (m) => m.WithdrawTravelRuleVerificationScreen,
          ),
      })}
      {stackScreen({
        name: 'ExpressWithdraw',
        getComponent: () =>
          import('./screens/ExpressWithdrawScreen').then((m) => m.ExpressWithdrawScreen),
      })}
    </StackGroup>
  );
