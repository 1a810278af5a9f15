/*
 * Loads the user's conditional orders over the trade socket, page after page, and joins the pages
 * into one list. Without a market in the request it covers all of them, and the list is made only
 * once the pages are there.
 */
import type { MarketCache } from '#/features/markets/core/market/marketCache';
import type { ApiScope } from '#/shared/api/core/http/apiScope';
import { socketTradeExecute } from '#/shared/api/core/socketTrade/socketTradeExecute';
import { type TradePage, tradePagesLoad } from '../feed/tradePagesLoad';
import type { TradeConditionalOrderSocket } from '../order/TradeConditionalOrder';
import {
  type TradeOrderConditionalList,
  tradeOrderConditionalListMake,
} from './tradeOrderConditionalList';

type PageParams = {
  /** The market's name on the trade socket; all markets without it. */
  market?: string;
  offset: number;
  limit: number;
};

function tradeOrderConditionalQuery({ market = '', offset, limit }: PageParams) {
  // The params go by position, so their order matters: market, offset, limit.
  return { method: 'conditional_order.query', params: [market, offset, limit], authRequired: true };
}

export async function tradeOrderConditionalListFetch(
  markets: MarketCache,
  scope: ApiScope,
): Promise<TradeOrderConditionalList> {
  // The loader chooses offset and limit; the caller's scope goes along with each request.
  const pages = await tradePagesLoad((offset, limit) =>
    socketTradeExecute<TradePage<TradeConditionalOrderSocket>>(
      tradeOrderConditionalQuery({ offset, limit }),
      { scope },
    ),
  );
  // Records that appear on two pages are merged here.
  return tradeOrderConditionalListMake(pages, markets);
}
