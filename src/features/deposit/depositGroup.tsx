/*
 * Builds the deposit part of the navigation tree and types the params of its routes. The group is
 * a function of the feature flags and the translator; it gives null when the deposit feature is
 * hidden for good, so none of these screens is registered then. Each screen comes through an
 * import function, so its module is asked for when that function runs and not together with this
 * one.
 */
import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';
import { routeScreen, stackScreen } from '#/shared/navigation/core/stackScreen';
import { featureIsHiddenForever } from '#/shared/other/features/featureStatus';

declare module '#/shared/navigation/core/routes' {
  interface Routes {
    DepositSelect: undefined;
    Deposit: { network?: string; ticker: string };
    DepositTravelRuleVerification: { id: string };
    DepositAddressManagement: { network?: string } | undefined;
    DepositWebView: { provider: string; ticker: string };
    DepositSuccess: {
      ticker: string;
      id?: string;
      /** What was paid. */
      amount?: string;
      /** What is left of it after the fee. */
      credited?: string;
      fromCryptoCard?: boolean;
    };
  }
}

export const depositGroup: NavigationGroup = ({ features, t }) =>
  featureIsHiddenForever(features.deposit) ? null : (
    <>
      {routeScreen(
        'DepositAddressManagement',
        () => import('./screens/DepositAddressManagementScreen'),
        { headerTitle: t('screen.depositAddress.title') },
      )}
      {stackScreen({
        name: 'Deposit',
        // The ticker alone makes the id: BTC and ETH get separate ids, while two networks of one
        // ticker share an id. DepositScreen must therefore cope with a `network` that changes
        // under it.
        getId: ({ params }) => params.ticker,
        getComponent: () => import('./screens/DepositScreen').then((m) => m.DepositScreen),
      })}
      {routeScreen('DepositWebView', () => import('./screens/DepositWebViewScreen'))}
      {routeScreen('DepositSelect', () => import('./screens/DepositSelectScreen'))}
      {routeScreen('DepositSuccess', () => import('./screens/DepositSuccessScreen'))}
      {routeScreen(
        'DepositTravelRuleVerification',
        () => import('./screens/DepositTravelRuleVerificationScreen'),
      )}
    </>
  );
