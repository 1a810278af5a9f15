import type { Stops } from '../Stop';

export const stops: Stops = {
  Analytics: [
    ...['account', 'total', 'collateral', 'volume'].map((tab) => ({ label: tab, params: { tab } })),
    { label: 'new', email: 'newcomer@korvex.test', balances: {}, params: { tab: 'total' } },
  ],
};
