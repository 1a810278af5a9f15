/*
 * Posts a market's positions to the chart page as lines and opens the close modal when the page
 * asks for it. The list comes from a query that runs only while position lines are shown. Two
 * stored settings shape the result: one decides whether there are lines at all, the other whether
 * they carry the profit and loss.
 */
import { useEffect } from 'react';
import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import { useBalanceHidden } from '#/shared/currency/balance/useBalanceHidden';
import { modalPresent, useStore, useTheme } from '#/shared/designSystem';
import type { TradeChartMessage } from '../../core/chart/bridge/TradeChartMessage';
import { chartPositionLines } from '../../core/chartLines/chartPositionLines';
import { useTradePositionListByMarket } from '../../core/chartLines/useTradePositionListByMarket';
import { tradeStore } from '../../core/store/tradeStore';
import { TradePositionCloseModal } from '../position/TradePositionCloseModal';
import type { TradeChartPageTurn } from './useTradeChartPage';

/** Draws the user's positions on a chart and lets them be closed there. */
export function useChartUserPositions(
  market: MarketMeta,
  { canCancel, turn, tvRef }: TradeChartPageTurn & { canCancel: boolean },
) {
  const theme = useTheme();
  const { maybeHide } = useBalanceHidden();
  // Both settings count as on until they are stored as false.
  const isShown = useStore(tradeStore, ({ chartLines }) => chartLines.position !== false);
  const isPnlShown = useStore(tradeStore, ({ chartLines }) => chartLines.pnl !== false);
  const { data: positions, isError } = useTradePositionListByMarket(market, { enabled: isShown });

  useEffect(() => {
    if (!turn) return;
    // Hidden, still loading or failed all end in an empty list, which is posted like any other.
    // Skipping the message would leave the earlier lines on the page.
    const payload =
      isShown && positions && !isError
        ? chartPositionLines(positions, { canCancel, isPnlShown, market, maybeHide, theme })
        : [];
    tvRef.current?.postMessage({ method: 'set_positions', payload });
  }, [canCancel, isError, isPnlShown, isShown, market, maybeHide, positions, theme, turn, tvRef]);

  return {
    onEvent: (message: TradeChartMessage) => {
      if (message.method !== 'close_position') return;
      // The id comes from the page, whose lines may lag behind. It is matched with the current
      // positions first, so a position already gone opens no modal.
      const held = positions?.find(({ id }) => id === message.positionId);
      if (held) void modalPresent(TradePositionCloseModal, held.id);
    },
  };
}
