/*
 * Starts each screen at the lite address and finds the params of the detail screens in the
 * account's own data: two from the exchange's products, one over the API as the user. The lookups
 * take the first record, so the account must have one.
 */
import { Cards } from '../../../exchange/features/cryptoCard/Cards';
import { AutoInvestPlans } from '../../../exchange/features/invest/AutoInvestPlans';
import { RESULTS, type Stops } from '../Stop';

/** These screens belong to the lite presentation. */
const start = '/?appMode=lite';

export const stops: Stops = {
  'Tabs/LiteBalance': { start, expected: RESULTS },
  'Tabs/LiteEarn': { start },
  'Tabs/LiteExplore': { start },
  'Tabs/LiteMain': { start, expected: RESULTS },
  LiteAssets: { start },
  LiteBalanceMain: { start, expected: RESULTS },
  LiteCryptoCardDetails: {
    start,
    // An account without a card fails here, at reading the id, before any screen opens.
    params: ({ account, exchange }) => ({ cardId: exchange.product(Cards).of(account)[0]!.id }),
  },
  LiteEarnPlans: { start },
  LiteHistory: { start },
  LiteHistoryAutoBuyDetails: {
    start,
    // Purchases of all plans are joined before the first is taken, so a first plan without
    // purchases does no harm.
    params: ({ account, exchange }) => {
      const plans = exchange.product(AutoInvestPlans).list(account);
      return { id: plans.flatMap(({ purchases }) => purchases)[0]!.id };
    },
  },
  LiteHistoryConvertDetails: {
    start,
    // This screen takes the whole record and not its id.
    params: async ({ me }) => {
      const { data } = await me.get('/v2/trade/convert/history');
      return { convert: data[0] };
    },
  },
  LiteTabNotAvailable: { start, params: { deeplink: 'korvex://trade?market=BTC_USDT' } },
};
