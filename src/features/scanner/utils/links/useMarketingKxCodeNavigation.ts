/*
 * Returns a function that opens a marketing link in the app's web view with the promo code in its
 * query. Where the feature isn't enabled it shows a modal instead, and `successNavigation` isn't
 * called.
 */
import { KycDisabledModal } from '#/features/kyc/components/KycDisabledModal';
import { modalPresent } from '#/shared/designSystem';
import { envServer } from '#/shared/env/utils/envServer';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { featureIsEnabled } from '#/shared/other/features/featureStatus';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';

type MarketingLink = { code: string; url: string };

/** Opens marketing links together with their promo code. */
export function useMarketingKxCodeNavigation({
  successNavigation,
}: {
  successNavigation?: () => void;
}): (link: MarketingLink) => void {
  const navigation = useNavigation();
  const { kxCode } = useAppFeatures();

  return ({ code, url }) => {
    if (!featureIsEnabled(kxCode)) {
      void modalPresent(KycDisabledModal, { feature: 'kxCode' });
      return;
    }
    const address = new URL(url, envServer().frontend);
    // `set` replaces a `kxcode` that the link has already, so `/m/summer?kxcode=1-2` with the code
    // `1-2` still carries it once.
    address.searchParams.set('kxcode', code);
    navigation.navigate('MarketingWebView', { urlOrPath: address.href });
    successNavigation?.();
  };
}
