/*
 * Opens the earn screens with fixed plan ids and figures. Nothing is looked up, so an id such as
 * 'usdt-90' has to name a plan that the exchange knows.
 */
import type { Stops } from '../Stop';

export const stops: Stops = {
  Earn: [
    { params: { type: 'available' } },
    {
      label: 'active',
      params: { type: 'active' },
      // Addresses the investment by its ticker, so the account needs a flexible one in ETH.
      later: ({ me }) =>
        me.post('/v2/smart/flex-plans/investments/ETH/auto-reinvest-setting', { enable: true }),
    },
  ],
  EarnOpen: [
    { params: { planId: 'usdt-90', ticker: 'USDT', type: 'fixed' } },
    { label: 'flexible', params: { ticker: 'ETH', type: 'flex' } },
  ],
  EarnAdvancedSettings: {
    params: { amount: '2000', periodicPayouts: true, planId: 'usdt-90', ticker: 'USDT' },
  },
  EarnPlanSuccess: {
    params: {
      type: 'flex',
      flex: {
        oldAmount: '0.5',
        plan: {
          amount: '0.1',
          id: 'eth-flex',
          isAutoReinvest: false,
          maxInvestment: '200',
          maxRate: '0.021',
          minInvestment: '0.02',
          percent: '2.1',
          ticker: 'ETH',
        },
      },
    },
  },
};
