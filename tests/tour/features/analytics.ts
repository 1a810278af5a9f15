import type { Stops } from '../Stop';

export const stops: Stops = {
  Analytics: [
    ...['account', 'total', 'collateral', 'volume'].map((tab) => ({
      label: tab,
      params: { tab },
      // Read once a minute, while other stops trade with this account.
      expected: /\+ [-+\d,.]+ USDT/,
    })),
    { label: 'new', email: 'newcomer@korvex.test', balances: {}, params: { tab: 'total' } },
  ],
};
