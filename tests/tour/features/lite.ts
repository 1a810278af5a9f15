import { Cards } from '../../../exchange/features/cryptoCard/Cards';
import type { Stops } from '../Stop';

/** These screens belong to the lite presentation. */
const start = '/?appMode=lite';

/** Two phones may differ in the last digit of a result in percent. */
const expected = /^(\s*[-+] [-+]\d+\.\d\d%)+$/;

export const stops: Stops = {
  'Tabs/LiteBalance': { start, expected },
  'Tabs/LiteEarn': { start },
  'Tabs/LiteExplore': { start },
  'Tabs/LiteMain': { start, expected },
  LiteAssets: { start },
  LiteBalanceMain: { start, expected },
  LiteCryptoCardDetails: {
    start,
    params: ({ account, exchange }) => ({ cardId: exchange.product(Cards).of(account)[0]!.id }),
  },
  LiteEarnPlans: { start },
  LiteHistory: { start },
  LiteHistoryAutoBuyDetails: {
    start,
    params: async ({ me }) => {
      const { data } = await me.get('/v2/history/auto-invest');
      return { id: data[0].id };
    },
  },
  LiteHistoryConvertDetails: {
    start,
    params: async ({ me }) => {
      const { data } = await me.get('/v2/trade/convert/history');
      return { convert: data[0] };
    },
  },
  LiteTabNotAvailable: { start, params: { deeplink: 'korvex://trade?market=BTC_USDT' } },
};
