/*
 * Builds the texts for a refusal and for a rate. Both cope with input that can't be shown: an
 * unknown reason gives undefined, leaving the fallback to the caller, and an unusable rate gives
 * the common placeholder.
 */
import { FORMAT_MISSING } from '#/shared/localization/formatNumber';
import { formatRate } from '#/shared/localization/formatRate';
import { t } from '#/shared/localization/t';
import { convertDecimal } from '#/shared/other/core/convertDecimal';
import { RfqIneligibilityReason } from '../core/rfqEnums';

/**
 * Keyed by plain strings, so a value outside the enum can be looked up and simply isn't found.
 */
const REASON_KEYS = new Map<string, string>([
  [RfqIneligibilityReason.AlreadyHasBuyCrypto, 'alreadyHasBuyCrypto'],
  [RfqIneligibilityReason.AlreadyHasQuote, 'alreadyHasQuote'],
  [RfqIneligibilityReason.FeatureDisabled, 'featureDisabled'],
  [RfqIneligibilityReason.NotEligibleWindow, 'notEligibleWindow'],
  [RfqIneligibilityReason.SubAccount, 'subAccount'],
]);

/** Nothing for a reason that this version doesn't know. */
export function rfqIneligibilityCopy(reason: RfqIneligibilityReason) {
  const key = REASON_KEYS.get(reason);
  if (!key) return undefined;
  return { title: t(`rfq.ineligible.${key}.title`), description: t(`rfq.ineligible.${key}.text`) };
}

/** "1 BTC ≈ 93,280.5 €". */
export function rfqFormatRate(rate: string | undefined, currency: string, ticker: string): string {
  // A missing, zero or negative rate ends here.
  if (!convertDecimal(rate)?.gt(0)) return FORMAT_MISSING;
  return `1 ${ticker} ≈ ${formatRate(rate, currency)}`;
}
