/*
 * Prepares the crypto card screens and the changes that reach them from elsewhere. Payments go
 * through `control`, while `cardChange` and the closing of a card write straight to the objects
 * that the exchange's products return. A stop that needs its own payment or request makes it in
 * params and returns the id, so that `later` can settle that same payment.
 */
import { CardAccounts } from '../../../exchange/features/cryptoCard/CardAccounts';
import { Cards } from '../../../exchange/features/cryptoCard/Cards';
import type { Lookup, Stops } from '../Stop';

const cardAccountOf = ({ account, exchange }: Lookup) => exchange.product(CardAccounts).of(account);

/** An account of its own, since a waiting request would open over the other stops. */
function asked(currency: string) {
  const email = `card-${currency.toLowerCase()}-request@korvex.test`;
  const params = async ({ control }: Lookup) => {
    // The grant comes first, so that the account has a card when the request is raised.
    await control('card-grant', { currency, email });
    const { id } = await control('card-3ds', { amount: '49.9', currency, email });
    return { id };
  };
  return { balances: { main: { USDT: '100' } }, email, label: currency, params };
}

const pays = ({ account: { email }, control }: Lookup) =>
  control('card-pay', { email, amount: '7.5' });

/** Another phone changes what the card may do, and what it spends. */
function cardChange({ account, exchange }: Lookup) {
  const [card] = exchange.product(Cards).of(account);
  const { cardAccount, channelsOff, limits } = card!;
  // `delete` returns false when 'cash' wasn't in the set, and then it is added. A call therefore
  // flips the channel from either state, which lets three stops share this function.
  if (!channelsOff.delete('cash')) channelsOff.add('cash');
  limits.daily = limits.daily.minus(100);
  cardAccount.currencies.reverse();
}

export const stops: Stops = {
  CryptoCardAccountLimits: { later: cardChange },
  CryptoCardCurrencySettings: { later: cardChange },
  CryptoCardSecurity: { later: cardChange },
  CryptoCardList: {
    email: 'closed-card@korvex.test',
    balances: { main: { USDT: '100' } },
    params: async ({ account: { email }, control }) => {
      await control('card-grant', { email });
      return undefined;
    },
    // Relies on the card that params granted.
    later: ({ account, exchange }) => {
      exchange.product(Cards).of(account)[0]!.status = 'closed';
    },
  },
  CryptoCardDashboard: { later: pays },
  CryptoCardTransaction: { later: pays },
  CryptoCardTransactionStatistics: { later: pays },
  CryptoCard3DS: [asked('EUR'), asked('USD')],
  CryptoCardCashbackCategoryDetails: { params: { categoryId: 'taxi' } },
  CryptoCardLimitRequest: { params: (lookup) => ({ cardId: cardAccountOf(lookup).cards[0]!.id }) },
  CryptoCardTransactionDetails: [
    {
      // Takes the last payment in the list whose refund isn't zero; without one, reading id
      // throws.
      params: (lookup) => ({
        id: cardAccountOf(lookup).payments.findLast(({ refund }) => !refund.isZero())!.id,
      }),
    },
    {
      label: 'failed',
      // Makes a fresh payment, so that failing it leaves the existing ones as they were.
      params: async (lookup) => ({ id: (await pays(lookup)).id }),
      later: ({ account: { email }, control }, { id }) =>
        control('card-settle', { email, id, status: 'failed' }),
    },
  ],
};
