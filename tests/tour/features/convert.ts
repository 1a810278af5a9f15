/*
 * Opens the convert, buy and quote screens. The payment stop posts its quote in params, so that
 * the quote exists beforehand, and deletes it in `later`.
 */
import type { Stops } from '../Stop';

const email = 'offer@korvex.test';

export const stops: Stops = {
  'Tabs/Convert': [
    { params: { type: 'convert' } },
    { label: 'top-up', params: { flow: 'top_up', source: 'terminal', to: 'SOL', type: 'convert' } },
    { label: 'buy', params: { type: 'buy' } },
  ],
  RfqFreeze: [{ email: 'freezer@korvex.test', balances: {} }, { label: 'ineligible' }],
  RfqPayment: [
    {
      email,
      params: async ({ me }) => {
        await me.post('/v2/convert/rfq/quote', { amount: '100', from: 'EUR', to: 'BTC' });
        // The quote isn't passed on; the screen gets no params.
        return undefined;
      },
      later: ({ me }) => me.delete('/v2/convert/rfq/quote'),
    },
    { label: 'none' },
  ],
  RfqPaymentMethod: { email, params: { fiatTicker: 'EUR' } },
};
