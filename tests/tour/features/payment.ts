/*
 * Opens the screens for deposits and cards, most with one shared ticker. The card entries work on
 * the first card that the account has saved, so there must be one.
 */
import { Cards } from '../../../exchange/features/payments/cards';
import type { Stops } from '../Stop';

const params = { ticker: 'EUR' };

export const stops: Stops = {
  SavedCards: {
    // Removes the card in the exchange itself, so the open list hears of it only by reading again.
    later: ({ account, exchange }) => {
      const cards = exchange.product(Cards);
      cards.remove(cards.saved(account)[0]!);
    },
  },
  DepositPlatform: { params },
  DepositIvy: { params },
  DepositClearJunction: [{ params }, { label: 'none yet', email: 'totp@korvex.test', params }],
  BuyCryptoPaymentMethod: {
    params: { cryptoTicker: 'BTC', fiatTicker: 'EUR', method: 'GOOGLE_PAY' },
  },
  AddCardSuccess: {
    // The id of the saved card is passed on as the token.
    params: ({ account, exchange }) => ({ token: exchange.product(Cards).saved(account)[0]!.id }),
  },
};
