/*
 * Loads the user's deals on a market, posts them to the chart page as buy and sell marks, and
 * returns them to the caller. A socket subscription to the user's orders keeps the list fresh: it
 * doesn't read deals from the messages but uses them as a sign to reload the query. Both the query
 * and the subscription rest while the user is logged out or has hidden the history.
 */
import { useEffect } from 'react';
import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import { queryInvalidate } from '#/shared/api/core/query/queryInvalidate';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { socketTradeSubscribe } from '#/shared/api/core/socketTrade/socketTradeSubscribe';
import { useStore } from '#/shared/designSystem';
import {
  type TradeUserDeal,
  tradeUserDealListQuery,
} from '../../core/deals/tradeUserDealListQuery';
import { tradeOrdersSub } from '../../core/openOrder/tradeOrdersSub';
import { TradeOrderUpdateType } from '../../core/order/tradeOrderEnums';
import { Side } from '../../core/Side';
import { tradeStore } from '../../core/store/tradeStore';
import type { TradeChartPageTurn } from './useTradeChartPage';

/**
 * One shared array keeps the identity of deals steady while there are none. A new array in each
 * render would make the posting effect run each time.
 */
const NONE: TradeUserDeal[] = [];

/** Marks on a chart when the user bought and sold, and gives those deals. */
export function useChartUserDeals(
  { market, tradeMarketName }: MarketMeta,
  { turn, tvRef }: TradeChartPageTurn,
): TradeUserDeal[] {
  const isShown = useStore(tradeStore, ({ chartLines }) => chartLines.history !== false);
  const isWanted = useIsLoggedIn() && isShown;
  const { data } = useQuery(tradeUserDealListQuery(market), { enabled: isWanted });
  // Data loaded earlier can remain after the query is disabled, so it is dropped here when the
  // user logs out or hides the history.
  const deals = (isWanted && data) || NONE;

  // An order that changes or ends has mostly been filled.
  useEffect(() => {
    if (!isWanted) return undefined;
    const reload = () => void queryInvalidate(tradeUserDealListQuery(market));
    // Collects over the messages of one commit, so that a batch causes one reload at most. Three
    // messages of which two aren't Put still reload once.
    let isOld = false;
    return socketTradeSubscribe(tradeOrdersSub, {
      params: [tradeMarketName],
      // The query does the first load itself. After a later connection orders may have changed
      // unheard, so the list is reloaded.
      onConnect: ({ isFirst }) => {
        if (!isFirst) reload();
      },
      onMessage: ([type]) => {
        if (type !== TradeOrderUpdateType.Put) isOld = true;
      },
      // The flag is reset after each commit; otherwise a later batch of nothing but Put would
      // reload as well.
      onCommit: () => {
        if (isOld) reload();
        isOld = false;
      },
    });
  }, [isWanted, market, tradeMarketName]);

  useEffect(() => {
    if (!turn) return;
    const payload = deals.map(({ createdAt, side }) => ({
      time: createdAt * 1000,
      isBuy: side === Side.Buy,
    }));
    // An empty list is posted too, so the page also learns that there is nothing left to mark.
    tvRef.current?.postMessage({ method: 'deals', payload });
  }, [deals, turn, tvRef]);
  return deals;
}
