/*
 * Decides whether an order can be begun on the chart: a remote switch for the feature as a whole,
 * then the restrictions of one market. While the data for either is missing, the answer is no.
 */
import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import type { TradeMode } from '#/features/markets/core/market/TradeMode';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { useFirebaseAppConfig } from '#/shared/other/remoteConfig/useFirebaseAppConfig';
import {
  tradeOrderRestrictionConfigQuery,
  tradeOrderRestrictionTradeType,
} from '../order/restriction/tradeOrderRestrictionConfigQuery';
import { tradeOrderRestrictionChartLimitFormType } from '../order/restriction/tradeOrderRestrictionTypes';

/** Whether the exchange lets users order from the chart. */
export function useTradeChartOrderEnabled(): boolean {
  const { data: config } = useFirebaseAppConfig();
  return config?.quickOrderFromChartEnabled === true;
}

/** Some markets take no plain limit order, which is what begins on the chart. */
export function useTradeChartOrderAllowed({ market }: MarketMeta, mode: TradeMode): boolean {
  const isEnabled = useTradeChartOrderEnabled();
  const tradeType = tradeOrderRestrictionTradeType(mode);
  // Called even when the switch is off, since hooks must run in the same order on every render.
  const { data: rules } = useQuery(tradeOrderRestrictionConfigQuery({ market, tradeType }));
  // Undefined rules mean that nothing is known yet, not that nothing is restricted.
  return (
    isEnabled &&
    rules !== undefined &&
    tradeOrderRestrictionChartLimitFormType(rules, mode) !== undefined
  );
}
