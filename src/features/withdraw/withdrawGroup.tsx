/*
 * Declares the params of the withdrawal routes and registers their screens. Each screen is
 * imported through a function, so its code can load when it is needed. When the feature is hidden
 * forever the group is null, and none of these routes exist in the navigator.
 */
import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';
import { NO_HEADER } from '#/shared/navigation/core/navigationOptions';
import { routeScreen, stackScreen } from '#/shared/navigation/core/stackScreen';
import { featureIsHiddenForever } from '#/shared/other/features/featureStatus';

/**
 * Merges into the app's own `Routes`, so that navigation calls and `useRoute` know these params. A
 * changed param here must be matched by the screens and by the link paths.
 */
declare module '#/shared/navigation/core/routes' {
  interface Routes {
    WithdrawalSelect: undefined;
    Withdrawal: { network?: string; ticker: string };
    WithdrawSuccess: { id: string; receive?: string; ticker: string };
    WithdrawTravelRuleVerification: { id: string };
    ExpressWithdraw: { token?: string } | undefined;
  }
}

export const withdrawGroup: NavigationGroup = ({ features }) =>
  featureIsHiddenForever(features.withdraw) ? null : (
    <>
      {stackScreen({
        name: 'Withdrawal',
        // One screen for each pair of ticker and network: `USDT/TRX` and `USDT/undefined`, where
        // no network was given, are different ones, so a form isn't reused for another choice.
        getId: ({ params }) => `${params.ticker}/${params.network}`,
        getComponent: () => import('./screens/WithdrawalScreen').then((m) => m.WithdrawalScreen),
      })}
      {routeScreen('WithdrawSuccess', () => import('./screens/WithdrawSuccessScreen'), NO_HEADER)}
      {routeScreen('WithdrawalSelect', () => import('./screens/WithdrawalSelectScreen'))}
      {routeScreen(
        'WithdrawTravelRuleVerification',
        () => import('./screens/WithdrawTravelRuleVerificationScreen'),
      )}
      {routeScreen('ExpressWithdraw', () => import('./screens/ExpressWithdrawScreen'))}
    </>
  );
