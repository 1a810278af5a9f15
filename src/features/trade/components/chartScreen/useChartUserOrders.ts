/*
 * Draws a user's open orders on the chart page and opens the cancel modal when the page asks for
 * it. Orders and positions come from live queries and are joined into one marked list, from which
 * two effects post. Plain orders go out as the difference from what was drawn last, kept in a ref,
 * while take-profit and stop-loss lines go out as a whole list each time. The effect that forgets
 * the drawn orders must stay above the one that compares with them.
 */
import { useEffect, useRef } from 'react';
import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import { queryGet } from '#/shared/api/core/query/queryGet';
import { useQueryRealtime } from '#/shared/api/core/query/useQueryRealtime';
import { useBalanceHidden } from '#/shared/currency/balance/useBalanceHidden';
import { useStore, useTheme } from '#/shared/designSystem';
import { useTranslation } from '#/shared/localization/useTranslation';
import type { TradeChartMessage } from '../../core/chart/bridge/TradeChartMessage';
import {
  tradeChartOrderLinesChange,
  tradeChartOrdersVisible,
  tradeChartTpslLines,
} from '../../core/chartLines/tradeChartOrderLines';
import { useTradePositionListByMarket } from '../../core/chartLines/useTradePositionListByMarket';
import {
  type TradeOrderCache,
  TradeOrderCacheTag,
  tradeOrderCacheDataIterate,
} from '../../core/openOrder/TradeOrderCache';
import { tradeOrderListQuery } from '../../core/openOrder/tradeOrderListQuery';
import type { TradeOrder } from '../../core/order/TradeOrder';
import { tradeOrdersMark } from '../../core/order/tradeOrderTpsl';
import { tradeStore } from '../../core/store/tradeStore';
import { tradeOrderListAllCancelModalPresent } from '../openOrder/tradeOrderListAllCancelModalPresent';
import type { TradeChartPageTurn } from './useTradeChartPage';

/**
 * A shared constant, so that having no orders gives the same array in each render and doesn't wake
 * the effects by itself.
 */
const NONE: readonly TradeOrder[] = [];

/** None while they load, and when the exchange tells no more than their number. */
function ordersRead(cache: TradeOrderCache): readonly TradeOrder[] {
  // The iterator is spread into an array because the result is searched and read more than once.
  return cache.tag === TradeOrderCacheTag.List ? [...tradeOrderCacheDataIterate(cache.data)] : NONE;
}

/**
 * Looks the order up when the message arrives instead of relying on what was drawn. If it has left
 * the cache by then, or the cache holds only a number, no modal opens.
 */
function cancelAsk(orderId: string): void {
  const cache = queryGet(tradeOrderListQuery());
  const order = cache && ordersRead(cache).find(({ id }) => id === orderId);
  if (order) void tradeOrderListAllCancelModalPresent(order);
}

/** Draws the user's open orders on a chart and lets them be cancelled there. */
export function useChartUserOrders(
  market: MarketMeta,
  { canCancel, turn, tvRef }: TradeChartPageTurn & { canCancel: boolean },
) {
  const theme = useTheme();
  const { t } = useTranslation();
  const { maybeHide } = useBalanceHidden();
  const lines = useStore(tradeStore, ({ chartLines }) => chartLines);
  // ordersRead is defined outside the hook, so the select function keeps its identity between
  // renders.
  const { data: orders = NONE, isError } = useQueryRealtime(
    tradeOrderListQuery({ market: market.tradeMarketName }),
    { select: ordersRead },
  );
  const { data: positions } = useTradePositionListByMarket(market);
  // On an error the list is emptied, so lines that can no longer be vouched for are taken off
  // instead of left standing.
  const listed = isError ? NONE : tradeOrdersMark(orders, positions ?? []);

  // What the page was last asked to draw. Undefined means that there is nothing to compare with,
  // and so all lines are due again.
  const drawn = useRef<ReadonlyMap<TradeOrder['id'], TradeOrder>>(undefined);
  // biome-ignore lint/correctness/useExhaustiveDependencies: each of these asks for new lines.
  useEffect(() => {
    // Effects of a component run in the order they are written, so the reset takes hold before the
    // comparison below in the same pass. A new turn, theme, language or market makes lines already
    // drawn outdated although the orders are the same. A change of orders or of line settings
    // isn't listed, as the difference is enough there.
    drawn.current = undefined;
  }, [canCancel, market.market, maybeHide, t, theme, turn]);

  useEffect(() => {
    if (!turn) return;
    const wanted = tradeChartOrdersVisible(listed, lines);
    const payload = tradeChartOrderLinesChange(drawn.current, wanted, {
      canCancel,
      maybeHide,
      t,
      theme,
    });
    // Recorded even if nothing is posted below: an empty difference means that the page already
    // shows this set.
    drawn.current = wanted;
    // Live updates often leave the visible lines as they were, and such passes send no message.
    if (payload.shouldClear || payload.actions.length) {
      tvRef.current?.postMessage({ method: 'orders', payload });
    }
  }, [canCancel, lines, listed, maybeHide, t, theme, turn, tvRef]);

  useEffect(() => {
    if (!turn) return;
    // Built from the same marked list as above plus the positions themselves. As the full list is
    // sent, no record of earlier lines is kept and the reset above has no part in it.
    const payload = tradeChartTpslLines(positions ?? [], listed, lines, {
      canCancel,
      maybeHide,
      t,
      theme,
    });
    tvRef.current?.postMessage({ method: 'tpsl_orders', payload });
  }, [canCancel, lines, listed, maybeHide, positions, t, theme, turn, tvRef]);

  return {
    onEvent: (message: TradeChartMessage) => {
      if (message.method === 'cancel_order') cancelAsk(message.orderId);
    },
  };
}
