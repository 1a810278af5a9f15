/*
 * Registers the screens for paying a fiat deposit in one stack group and types their params.
 * Unlike depositGroup, it reads no feature flag, so these routes are there even when that group
 * gives null.
 */
import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';
import { routeScreen, StackGroup } from '#/shared/navigation/core/stackScreen';

declare module '#/shared/navigation/core/routes' {
  interface Routes {
    /**
     * With `deposit`, the screen goes on to DepositWebView once the wallet is linked; without it,
     * the screen goes back.
     */
    PaymentZenAccount: { deposit?: { provider: string; ticker: string } } | undefined;
    DepositPlatform: { fromCryptoCard?: boolean; ticker: string };
    DepositClearJunction: { ticker: string };
    DepositIvy: { fromCryptoCard?: boolean; ticker: string };
  }
}

export const paymentGroup: NavigationGroup = ({ t }) => (
  <StackGroup>
    {routeScreen('PaymentZenAccount', () => import('./screens/payment/PaymentZenAccountScreen'))}
    {routeScreen('DepositPlatform', () => import('./screens/payment/instantDepositScreens'), {
      headerTitle: t('cryptoCard.depositPlatform.title'),
    })}
    {routeScreen(
      'DepositClearJunction',
      () => import('./screens/payment/DepositClearJunctionScreen'),
    )}
    {routeScreen('DepositIvy', () => import('./screens/payment/instantDepositScreens'), {
      headerTitle: t('cryptoCard.instantBankTransfer.title'),
    })}
  </StackGroup>
);
