/*
 * Opens the card ordering screens, sharing one pin and one delivery address between the order
 * steps and the finished order. The success stop is the one that changes the exchange: it sets the
 * card account's status and makes sure that there is a card to point at.
 */
import { CardAccounts } from '../../../exchange/features/cryptoCard/CardAccounts';
import { Cards } from '../../../exchange/features/cryptoCard/Cards';
import type { Stops } from '../Stop';

const pin = '2580';
const delivery = {
  address1: 'Pikk 12',
  address2: 'Flat 4',
  city: 'Tallinn',
  country: 'EST',
  postalCode: '10123',
};

/** The payments that the landing shows take turns. */
const SHOWCASE = /\d% cashback/;

export const stops: Stops = {
  CryptoCardLanding: [
    { params: { currency: 'EUR' }, email: 'totp@korvex.test', expected: SHOWCASE },
    { label: 'usd', params: { currency: 'USD' }, expected: SHOWCASE },
  ],
  CryptoCardKyc: [{}, { label: 'unverified', email: 'unverified@korvex.test' }],
  CryptoCardOrderForm: { params: { pin } },
  CryptoCardOrderAggregator: { params: { delivery, pin } },
  CryptoCardOrderSuccess: {
    email: 'card-order@korvex.test',
    balances: { main: { EUR: '50' } },
    params: ({ account, exchange }) => {
      const order = { cardType: 'physical', chargeCurrency: 'EUR', deliveryAddress: delivery, pin };
      const cardAccount = exchange.product(CardAccounts).of(account);
      exchange.product(CardAccounts).statusSet(cardAccount, 'finished');
      // Reuses the account's first card and calls `order` just when there is none, so an existing
      // card isn't ordered again.
      return {
        cardId: (cardAccount.cards[0] ?? exchange.product(Cards).order(cardAccount, order)).id,
      };
    },
  },
  CryptoCardPin: {
    // Needs an account that already has a card.
    params: ({ account, exchange }) => ({ cardId: exchange.product(Cards).of(account)[0]!.id }),
  },
};
