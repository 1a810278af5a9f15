import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import { queryConfigSkip } from '#/shared/api/core/query/queryConfigSkip';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { modalLazy, modalPresent } from '#/shared/designSystem';
import { formatRatioAsPercent } from '#/shared/localization/formatPercent';
import { t } from '#/shared/localization/t';
import { dateFromMilliseconds } from '#/shared/time/date';
import type { Duration } from '#/shared/time/duration';
import { useDurationUntil } from '#/shared/time/useDurationUntil';
import { fundingInfoQuery, type TradeFundingInfo } from '../../core/funding/fundingInfoQuery';
import { usePremiumIndex } from '../../core/funding/usePremiumIndex';

const TradeFundingInfoModal = modalLazy(() =>
  import('./TradeFundingInfoModal').then((m) => m.TradeFundingInfoModal),
);
const RATE_PRECISION = 6;

type FundingInfoDisplay = {
  /** Until the next funding; zero when it isn't known. */
  countdown: Duration;
  fundingInfo: TradeFundingInfo | undefined;
  /** Explains the funding, once its terms are known. */
  handleInfoPress: () => void;
  label: string;
  rateFormatted: string;
};

/** The next funding of a futures market, for people to read. */
export function useFundingInfo(market: MarketMeta): FundingInfoDisplay {
  const premiumIndex = usePremiumIndex(market);
  const { data: fundingInfo } = useQuery<TradeFundingInfo>(
    market.isFutures ? fundingInfoQuery({ market: market.market }) : queryConfigSkip(),
  );
  const countdown = useDurationUntil(
    premiumIndex && dateFromMilliseconds(premiumIndex.fundingTime),
  );
  return {
    countdown,
    fundingInfo,
    handleInfoPress: () => {
      if (!fundingInfo) return;
      void modalPresent(
        TradeFundingInfoModal,
        { fundingInfo, market: market.market },
        // What it explains stays in sight above it, and runs on.
        { disableFreeze: true, disableLazy: true },
      );
    },
    label: fundingInfo
      ? t('trade.futuresInfo.fundingWithInterval', { hours: fundingInfo.fundingPeriod })
      : t('trade.fundingInfoModal.title'),
    rateFormatted: formatRatioAsPercent(premiumIndex?.fundingRate, { prec: RATE_PRECISION }),
  };
}
