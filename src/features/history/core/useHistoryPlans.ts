/*
 * Finds out whether the user has earn plans or a bonus campaign, so that `historySubTabsOf` can
 * keep the lists of hidden products.
 */
import { historyEarnFixedListQuery } from '#/features/earn/core/api/earnFixedHistory';
import { earnFlexInvestmentHistoryQuery } from '#/features/earn/core/api/earnFlexInvestments';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { useQueryInfinite } from '#/shared/api/core/query/useQueryInfinite';
import { featureIsHidden } from '#/shared/other/features/featureStatus';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';
import { historyBonusHasActiveCampaignQuery } from '../money/core/historyBonuses';
import type { HistoryPlans } from './historyTabs';

/** Asks only while a product is hidden: otherwise its lists are there anyway. */
export function useHistoryPlans(): HistoryPlans {
  const { earn, futures } = useAppFeatures();
  const enabled = featureIsHidden(earn);
  const fixed = useQueryInfinite(historyEarnFixedListQuery({}), { enabled }).data;
  // One row is enough, as only the presence of a record counts.
  const flex = useQueryInfinite(earnFlexInvestmentHistoryQuery({ limit: 1 }), { enabled }).data;
  const campaign = useQuery(historyBonusHasActiveCampaignQuery(), {
    enabled: featureIsHidden(futures),
  });
  // What hasn't been answered counts as absent, so a hidden product's list may appear a moment
  // later. Either kind of earn plan is enough.
  return {
    hasBonusCampaign: campaign.data ?? false,
    hasEarn: !!fixed?.pages[0]?.data.length || !!flex?.pages[0]?.data.length,
  };
}
