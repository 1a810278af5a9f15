/*
 * Returns a press handler that picks a route by the kind of asset: fiat opens the receive flow,
 * and crypto opens the Convert screen with the asset as its target.
 */
import { useBuyCryptoSettings } from '#/features/buyCrypto/core/api/buyCryptoSettings';
import { buyCryptoSettingsHasCrypto } from '#/features/buyCrypto/core/buyCryptoSettings';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { ConvertType } from '#/shared/navigation/routeValues/ConvertType';
import { liteReceive } from '../utils/liteReceive';
import type { LiteAsset } from './liteAssets';

/** Leads to the way in which one gets an asset. */
export function useLiteAssetPress() {
  const navigation = useNavigation();
  const { data: settings } = useBuyCryptoSettings();
  return ({ currency, isFiat }: Pick<LiteAsset, 'currency' | 'isFiat'>) => {
    if (isFiat) {
      liteReceive({ ticker: currency });
      return;
    }
    // Until the settings are there this is false, so an early press leads to Convert rather than
    // Buy.
    const isSold = !!settings && buyCryptoSettingsHasCrypto(settings, currency);
    const type = isSold ? ConvertType.Buy : ConvertType.Convert;
    navigation.navigate('Convert', { to: currency, type });
  };
}
