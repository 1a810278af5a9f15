import { useRef, useState } from 'react';
import type { TradeChartMessage } from '../../core/chart/bridge/TradeChartMessage';
import type { TradeChartPage } from '../../core/chart/bridge/TradeChartPage';

/**
 * The page of a chart, and the number of its current turn: a page that loaded again, or shows
 * another market, has no lines and must be told all of them. Zero while it isn't ready.
 */
export function useTradeChartPage() {
  const tvRef = useRef<TradeChartPage>(null);
  const [{ isReady, turn }, setState] = useState({ isReady: false, turn: 0 });
  return {
    tvRef,
    turn: isReady ? turn : 0,
    onChartReady: (isNowReady: boolean) =>
      setState((state) => ({ isReady: isNowReady, turn: state.turn + 1 })),
    onEvent: ({ method }: TradeChartMessage) => {
      if (method === 'symbol_updated') setState((state) => ({ ...state, turn: state.turn + 1 }));
    },
  };
}

export type TradeChartPageTurn = Pick<ReturnType<typeof useTradeChartPage>, 'turn' | 'tvRef'>;
