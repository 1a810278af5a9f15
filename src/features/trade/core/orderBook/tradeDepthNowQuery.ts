import { marketInfoFetch } from '#/features/markets/core/market/api/marketInfoQuery';
import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import {
  precisionToIncrement,
  tradeMarketPricePrecision,
} from '#/features/markets/core/market/tradePrecision';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { tradeLine } from '#/shared/api/core/socket/SocketLine';
import type { TradeDepthCache } from './tradeDepthCache';
import { tradeDepthFetch } from './tradeDepthChartQuery';

const READ_EVERY = 1000;
/** Milliseconds after which no answer is one. */
const PATIENCE = 3000;

/** What can be seen of a market: its order book, or where no socket gets through, its last price. */
type TradeDepthNow = { book?: TradeDepthCache; lastPrice?: string };

async function bookFetch(market: MarketMeta): Promise<TradeDepthCache | undefined> {
  if (tradeLine.isSilent) return undefined;
  const aggregation = precisionToIncrement(tradeMarketPricePrecision(market));
  const asked = tradeDepthFetch({ aggregation, market: market.tradeMarketName }, PATIENCE);
  return asked.catch(() => undefined);
}

/** A market as it is at this moment, at its exact prices: never what was seen earlier. */
export function tradeDepthNowQuery(market: MarketMeta) {
  return queryConfigMake<TradeDepthNow>({
    queryKey: queryKeyMake(tradeDepthNowQuery, market.market),
    queryFn: async (context) => {
      const book = await bookFetch(market);
      if (book) return { book };
      const { price } = await marketInfoFetch(context, market.market, 0);
      return { lastPrice: price };
    },
    enabled: true,
    gcTime: 0,
    networkMode: 'always',
    refetchInterval: READ_EVERY,
    retry: false,
    staleTime: 0,
  });
}
