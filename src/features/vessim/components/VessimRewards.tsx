/*
 * Combines the detail of one Vessim, handed in by the parent, with an overview it queries itself.
 * Only the next reward needs both; the other rows show without waiting for the query.
 */
import type { ComponentType } from 'react';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { LoadFailed } from '#/shared/designSystem';
import { formatNumber } from '#/shared/localization/formatNumber';
import { t } from '#/shared/localization/t';
import type { VessimStatsDetail } from '../core/vessimRecords';
import { vessimStatisticsNextRewardAmount } from '../core/vessimStatistics';
import { vessimStatsOverviewQuery } from '../core/vessimStatsApi';
import { type AmountRowProps, VessimCard, VessimTextRow } from './VessimCard';

/**
 * `AmountRow` is chosen by the parent: the public row, or the one that masks the user's own
 * amounts.
 */
type VessimRewardsProps = { AmountRow: ComponentType<AmountRowProps>; detail: VessimStatsDetail };

/** What a Vessim holds, has earned and earns next. */
export function VessimRewards({ AmountRow, detail }: VessimRewardsProps) {
  // Undefined until loaded. The failure notice needs an error and no overview, so a failed refetch
  // that still has earlier data shows none.
  const { data: overview, isError, refetch } = useQuery(vessimStatsOverviewQuery());
  // A `holdLevel` of 0 is shown as "no level", 1 and above as a formatted number.
  const { claimableReward, holdAmount, holdLevel } = detail;
  return (
    <>
      <VessimCard>
        <AmountRow amount={holdAmount} title={t('vessim.statistics.hold')} />
        <VessimTextRow
          text={holdLevel < 1 ? t('vessim.statistics.noLevel') : formatNumber(holdLevel)}
          title={t('vessim.statistics.level')}
        />
        <AmountRow amount={claimableReward} title={t('vessim.statistics.claimable')} />
        <AmountRow
          amount={vessimStatisticsNextRewardAmount(detail, overview)?.toFixed()}
          color="accentGreen"
          title={t('vessim.statistics.nextReward')}
        />
      </VessimCard>
      {isError && !overview && (
        <LoadFailed onRetry={refetch} size="s" title={t('vessim.statistics.ratesFailed')} />
      )}
    </>
  );
}
