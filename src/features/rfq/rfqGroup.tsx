import type { BuyCryptoMethodChoice } from '#/features/buyCrypto/core/buyCryptoSettings';
import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';
import { NO_HEADER_BEFORE_GLASS } from '#/shared/navigation/core/navigationOptions';
import { StackGroup, stackScreen } from '#/shared/navigation/core/stackScreen';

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
    {stackScreen({
      name: 'RfqFreeze',
      getComponent: () => import('./screens/RfqFreezeScreen').then((m) => m.RfqFreezeScreen),
    })}
    {stackScreen({
      name: 'RfqPayment',
      getComponent: () => import('./screens/RfqPaymentScreen').then((m) => m.RfqPaymentScreen),
    })}
    {stackScreen({
      name: 'RfqPaymentMethod',
      getComponent: () =>
        import('./screens/RfqPaymentMethodScreen').then((m) => m.RfqPaymentMethodScreen),
    })}
  </StackGroup>
);
