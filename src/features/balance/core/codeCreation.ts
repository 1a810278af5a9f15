import type { ApiUser } from '#/shared/api/core/session/apiSettingsTypes';
import type { CurrencyMeta } from '#/shared/currency/core/currencyMeta';
import type { FeatureMap } from '#/shared/other/features/FeatureMap';
import { featureIsDisabled } from '#/shared/other/features/featureStatus';

/** A code is a withdrawal too: which of the two features to name when none can be created. */
export function codeCreationBlockingFeature(features: FeatureMap): 'kxCode' | 'withdraw' {
  return featureIsDisabled(features.kxCode) ? 'kxCode' : 'withdraw';
}

export function codeCanBeCreatedWithCurrency(
  { isFiat, isWithdrawalCodeEnabled, ticker }: CurrencyMeta,
  user: ApiUser | null | undefined,
): boolean {
  const isRestricted = user?.restrictedAssets?.codes?.withdraw?.includes(ticker);
  return !isFiat && isWithdrawalCodeEnabled && !isRestricted;
}
