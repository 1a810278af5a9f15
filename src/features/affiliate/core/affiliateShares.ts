import { convertDecimal } from '#/shared/other/core/convertDecimal';
import { Decimal } from '#/shared/other/decimal';
import type { AffiliateCampaignTerms } from './api/affiliateCampaigns';
import type { AffiliateLevel } from './api/affiliateProfile';

/** The landing's estimate takes the usual fee and the share of the highest level. */
export const ESTIMATE_FEE_RATE = '0.001';
export const ESTIMATE_BONUS_PERCENT = 60;

/**
 * What so many users bring who each trade that volume. A field that is empty counts as none; one that
 * can't be read leaves nothing to estimate.
 */
export function affiliateProfitEstimate(referrals: string, tradingVolume: string) {
  const users = convertDecimal(referrals || 0);
  const volume = convertDecimal(tradingVolume || 0);
  if (!users?.isInteger() || !volume?.isInteger()) return undefined;
  return users
    .times(volume)
    .times(ESTIMATE_FEE_RATE)
    .times(ESTIMATE_BONUS_PERCENT)
    .div(100)
    .toFixed();
}

export function percentFromShare(share: string): number {
  return new Decimal(share).times(100).toNumber();
}

/** The two shares of a campaign in which invited users get so many percent. */
export function campaignSplit(level: Pick<AffiliateLevel, 'bonus'>, userPercent: number) {
  const discount = new Decimal(userPercent).div(100);
  return {
    bonus: new Decimal(level.bonus).minus(discount).toFixed(),
    discount: discount.toFixed(),
  };
}

/**
 * What an edit changes. Terms that the exchange doesn't tell were `shown` with the usual values: they stay
 * as they are unless the user has chosen others.
 */
export function campaignTermsChosen(
  terms: AffiliateCampaignTerms,
  told: Partial<AffiliateCampaignTerms>,
  shown: AffiliateCampaignTerms,
): Partial<AffiliateCampaignTerms> {
  const names = Object.keys(terms) as (keyof AffiliateCampaignTerms)[];
  const chosen = names.filter(
    (name) => told[name === 'bonus' ? 'discount' : name] != null || terms[name] !== shown[name],
  );
  return Object.fromEntries(chosen.map((name) => [name, terms[name]]));
}
