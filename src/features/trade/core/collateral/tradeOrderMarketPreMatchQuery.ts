import { httpReadByPost } from '#/shared/api/core/http/httpRead';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { DURATION_ZERO } from '#/shared/time/duration';
import { Side } from '../Side';

export type TradeOrderMarketPreMatchParams = {
  amount: string;
  market: string;
  side: Side;
  /** A buy's amount is in base currency, instead of what to spend. */
  isStock: boolean;
};

export type TradeOrderMarketPreMatch = {
  /** Bought or sold, in base currency. */
  stock?: string;
  /** Paid or received, in quote currency. */
  money?: string;
  avgPrice?: string;
  /** How far the average is off the best price, in percent. */
  slippage?: string;
};

/** What a spot market order would bring now. */
export function tradeOrderMarketPreMatchQuery(params: TradeOrderMarketPreMatchParams) {
  const { isStock, ...body } = params;
  const kind = isStock && params.side === Side.Buy ? 'stock_premarket' : 'premarket';
  return queryConfigMake({
    queryKey: queryKeyMake(tradeOrderMarketPreMatchQuery, params),
    queryFn: (context) =>
      httpReadByPost<TradeOrderMarketPreMatch>(context, `/v2/trade/spot/${kind}`, body),
    refetchInterval: false,
    gcTime: DURATION_ZERO,
  });
}
