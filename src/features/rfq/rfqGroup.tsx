/*
 * Registers the three quote screens in one stack, each behind a dynamic import, and adds their
 * parameters to the shared route map. RfqPayment passes the current choice and the fiat ticker to
 * RfqPaymentMethod, and the new choice comes back as the parameters of RfqPayment.
 */
import type { BuyCryptoMethodChoice } from '#/features/buyCrypto/core/buyCryptoSettings';
import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';
import { NO_HEADER_BEFORE_GLASS } from '#/shared/navigation/core/navigationOptions';
import { routeScreen, StackGroup } from '#/shared/navigation/core/stackScreen';

declare module '#/shared/navigation/core/routes' {
  interface Routes {
    RfqFreeze: undefined;
    /** The method screen hands its choice back in the parameters. */
    RfqPayment: BuyCryptoMethodChoice | undefined;
    RfqPaymentMethod: BuyCryptoMethodChoice & { fiatTicker: string };
  }
}

export const rfqGroup: NavigationGroup = () => (
  <StackGroup screenOptions={NO_HEADER_BEFORE_GLASS}>
    {routeScreen('RfqFreeze', () => import('./screens/RfqFreezeScreen'))}
    {routeScreen('RfqPayment', () => import('./screens/RfqPaymentScreen'))}
    {routeScreen('RfqPaymentMethod', () => import('./screens/RfqPaymentMethodScreen'))}
  </StackGroup>
);
