import { CardAccounts } from '../../../exchange/features/cryptoCard/CardAccounts';
import type { Lookup, Stops } from '../Stop';

const cardAccountOf = ({ account, exchange }: Lookup) => exchange.product(CardAccounts).of(account);

/** An account of its own, since a waiting request would open over the other stops. */
function asked(currency: string) {
  const email = `card-${currency.toLowerCase()}-request@korvex.test`;
  const params = async ({ control }: Lookup) => {
    await control('card-grant', { currency, email });
    const { id } = await control('card-3ds', { amount: '49.9', currency, email });
    return { id };
  };
  return { balances: { main: { USDT: '100' } }, email, label: currency, params };
}

const pays = ({ account: { email }, control }: Lookup) =>
  control('card-pay', { email, amount: '7.5' });

export const stops: Stops = {
  CryptoCardDashboard: { later: pays },
  CryptoCardTransaction: { later: pays },
  CryptoCardTransactionStatistics: { later: pays },
  CryptoCard3DS: [asked('EUR'), asked('USD')],
  CryptoCardCashbackCategoryDetails: { params: { categoryId: 'taxi' } },
  CryptoCardLimitRequest: { params: (lookup) => ({ cardId: cardAccountOf(lookup).cards[0]!.id }) },
  CryptoCardTransactionDetails: [
    {
      params: (lookup) => ({
        id: cardAccountOf(lookup).payments.findLast(({ refund }) => !refund.isZero())!.id,
      }),
    },
    {
      label: 'failed',
      params: async (lookup) => ({ id: (await pays(lookup)).id }),
      later: ({ account: { email }, control }, { id }) =>
        control('card-settle', { email, id, status: 'failed' }),
    },
  ],
};
