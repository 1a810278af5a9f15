/*
 * Opens the gift card screens on brands named by slug and on the account's own purchases. A
 * purchase made elsewhere goes through an estimate, a request and a confirmation.
 */
import { GiftCards } from '../../../exchange/features/giftCards/GiftCards';
import type { Lookup, Stops } from '../Stop';

/**
 * Takes the first record, so the account needs a purchase already.
 */
const purchase = ({ account, exchange }: Lookup) => ({
  requestId: exchange.product(GiftCards).records.of(account)[0]!.id,
});

export const stops: Stops = {
  GiftCardAbout: [
    { params: { slug: 'marlowick' } },
    { label: 'free value', params: { slug: 'voltabay' } },
  ],
  GiftCardPayment: [
    {
      email: 'totp@korvex.test',
      params: async ({ me }) => {
        // The order carries the whole brand, not its slug, so the brand is fetched first.
        const { data: brand } = await me.get('/v2/gift-card/brands/marlowick');
        const country = { country: { code: 'LT', name: 'Lithuania' } };
        return { order: { amount: '50', brand, country } };
      },
    },
    { label: 'issued', params: purchase },
  ],
  GiftCardOwned: {
    later: ({ account, exchange }) => {
      const cards = exchange.product(GiftCards);
      const card = { slug: 'pixelmoor', country: 'LT', amount: '20', asset: 'USDT' };
      const { id: estimationId } = cards.estimate(account, card);
      // The request repeats the estimated card's fields and carries the estimate's id, so it can't
      // come before the estimate.
      cards.confirm(cards.request(account, { ...card, estimationId }));
    },
  },
  GiftCardTerms: { params: { terms: 'This card is valid for 12 months.' } },
  GiftCardOwnedInfo: { params: purchase },
};
