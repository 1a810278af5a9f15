/*
 * Opens the card screens; the main one has its first card renamed, or a card issued to the family
 * account.
 */
import type { Stops } from '../Stop';

const sent = { params: { amount: '100', ticker: 'USDT' } };

export const stops: Stops = {
  KxCardMain: [
    {
      later: async ({ me }) => {
        // The rename path needs the card's id, so the list is read first.
        const [card] = (await me.get('/v2/kx-card')).data;
        await me.post(`/v2/kx-card/settings/card/${card.id}/rename`, { name: 'Renamed' });
      },
    },
    {
      label: 'none',
      email: 'family@korvex.test',
      later: ({ account: { email }, control }) => control('kx-card-issue', { email }),
    },
  ],
  KxCardSuccessTransfer: sent,
  KxCardSuccessWithdraw: sent,
};
