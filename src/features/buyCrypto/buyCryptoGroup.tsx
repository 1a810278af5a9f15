import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';
import { NO_TITLE } from '#/shared/navigation/core/navigationOptions';
import { StackGroup, stackScreen } from '#/shared/navigation/core/stackScreen';
import { featureIsHiddenForever } from '#/shared/other/features/featureStatus';
import type { BuyCryptoMethodChoice } from './core/buyCryptoSettings';

declare module '#/shared/navigation/core/routes' {
  interface Routes {
    BuyCryptoPaymentMethod: BuyCryptoMethodChoice & { cryptoTicker: string; fiatTicker: string };
    BuyCryptoAddCard: { isReturnBack?: boolean } | undefined;
  }
}

export const buyCryptoGroup: NavigationGroup = ({ features, t }) =>
  featureIsHiddenForever(features.cryptoBuy) ? null : (
    <StackGroup>
      {stackScreen({
        name: 'BuyCryptoPaymentMethod',
        options: { headerTitle: t('buyCrypto.paymentMethod.title') },
        getComponent: () =>
          import('./screens/BuyCryptoPaymentMethodScreen').then(
            (m) => m.BuyCryptoPaymentMethodScreen,
          ),
      })}
      {stackScreen({
        name: 'BuyCryptoAddCard',
        options: NO_TITLE,
        getComponent: () =>
          import('./screens/BuyCryptoAddCardScreen').then((m) => m.BuyCryptoAddCardScreen),
      })}
    </StackGroup>
  );
