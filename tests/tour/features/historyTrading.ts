/*
 * Opens finished orders and closed positions found in the exchange's trading records.
 */
import type { Lookup, Stops } from '../Stop';

const order =
  (mode: 'spot' | 'futures') =>
  ({ account, exchange }: Lookup) => {
    // The list isn't kept by account, so the account is compared here. Orders that finished with
    // nothing filled are passed over.
    const found = exchange.trading.finished.find(
      (each) => each.account === account && each.mode === mode && each.filled > 0,
    );
    return { id: String(found!.id) };
  };

export const stops: Stops = {
  HistorySpotOrderDetails: [
    { params: order('spot') },
    { label: 'futures', params: order('futures') },
  ],
  HistoryPositionDetails: {
    params: ({ account, exchange }) => {
      const { closed } = exchange.trading.collateral;
      return { id: String(closed.find((position) => position.account === account)!.id) };
    },
  },
  HistoryMarketFunding: { params: { market: 'BTC_PERP' } },
};
