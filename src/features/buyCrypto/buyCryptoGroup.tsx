/*
 * Registers the payment method and add-card screens and the params they take, or gives null when
 * the feature is hidden for good. Each screen's module is behind a dynamic import.
 */
import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';
import { routeScreen, StackGroup } from '#/shared/navigation/core/stackScreen';
import { featureIsHiddenForever } from '#/shared/other/features/featureStatus';
import type { BuyCryptoMethodChoice } from './core/buyCryptoSettings';

/**
 * Merges into the shared `Routes` interface, which types the params of these two routes.
 */
declare module '#/shared/navigation/core/routes' {
  interface Routes {
    BuyCryptoPaymentMethod: BuyCryptoMethodChoice & { cryptoTicker: string; fiatTicker: string };
    /**
     * The `undefined` lets this route be opened without params.
     */
    BuyCryptoAddCard: { isReturnBack?: boolean } | undefined;
  }
}

export const buyCryptoGroup: NavigationGroup = ({ features, t }) =>
  featureIsHiddenForever(features.cryptoBuy) ? null : (
    <StackGroup>
      {routeScreen(
        'BuyCryptoPaymentMethod',
        () => import('./screens/BuyCryptoPaymentMethodScreen'),
        { headerTitle: t('buyCrypto.paymentMethod.title') },
      )}
      {routeScreen('BuyCryptoAddCard', () => import('./screens/BuyCryptoAddCardScreen'))}
    </StackGroup>
  );
