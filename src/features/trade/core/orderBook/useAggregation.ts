import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import {
  precisionToIncrement,
  tradeMarketPricePrecision,
} from '#/features/markets/core/market/tradePrecision';
import { useStore } from '#/shared/designSystem';
import { tradeStore } from '../store/tradeStore';
import { AGGREGATION_DEFAULT } from './tradeAggregationOptions';

type TradeAggregation = {
  /** The price step in force, never "0". */
  humanValue: string;
  /** The chosen option's key; "0" is the market's own step. */
  value: string;
};

/** By which price step a market's order book is grouped. */
export function useAggregation(market: MarketMeta): TradeAggregation {
  const value = useStore(tradeStore, ({ aggregations }) => aggregations[market.market]);
  const own = precisionToIncrement(tradeMarketPricePrecision(market));
  return value && Number(value) > Number(own)
    ? { humanValue: value, value }
    : { humanValue: own, value: AGGREGATION_DEFAULT };
}
