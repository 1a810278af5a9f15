import type { Stops } from '../Stop';

export const stops: Stops = {
  BalanceDetails: [
    { params: { ticker: 'BTC' } },
    { label: 'collateral', params: { ticker: 'USDT', type: 'margin' } },
    { label: 'bonus', email: 'bonus@korvex.test', params: { ticker: 'USDT_BONUS' } },
  ],
  Transfer: [{}, { label: 'collateral', params: { from: 'margin' } }],
  'Tabs/Balance': [
    {},
    { label: 'collateral', params: { type: 'margin' } },
    { label: 'bots', params: { type: 'bots' } },
  ],
};
