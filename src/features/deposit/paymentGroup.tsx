import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';
import { NO_TITLE } from '#/shared/navigation/core/navigationOptions';
import { StackGroup, stackScreen } from '#/shared/navigation/core/stackScreen';

declare module '#/shared/navigation/core/routes' {
  interface Routes {
    PaymentZenAccount: { deposit?: { provider: string; ticker: string } } | undefined;
    DepositPlatform: { fromCryptoCard?: boolean; ticker: string };
    DepositClearJunction: { ticker: string };
    DepositIvy: { fromCryptoCard?: boolean; ticker: string };
  }
}

export const paymentGroup: NavigationGroup = ({ t }) => (
  <StackGroup>
    {stackScreen({
      name: 'PaymentZenAccount',
      options: NO_TITLE,
      getComponent: () =>
        import('./screens/payment/PaymentZenAccountScreen').then((m) => m.PaymentZenAccountScreen),
    })}
    {stackScreen({
      name: 'DepositPlatform',
      options: { headerTitle: t('cryptoCard.depositPlatform.title') },
      getComponent: () =>
        import('./screens/payment/instantDepositScreens').then((m) => m.DepositPlatformScreen),
    })}
    {stackScreen({
      name: 'DepositClearJunction',
      options: NO_TITLE,
      getComponent: () =>
        import('./screens/payment/DepositClearJunctionScreen').then(
          (m) => m.DepositClearJunctionScreen,
        ),
    })}
    {stackScreen({
      name: 'DepositIvy',
      options: { headerTitle: t('cryptoCard.instantBankTransfer.title') },
      getComponent: () =>
        import('./screens/payment/instantDepositScreens').then((m) => m.DepositIvyScreen),
    })}
  </StackGroup>
);
