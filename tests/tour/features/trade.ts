import { orderRecord } from '../../../exchange/server/orderRecords';
import type { Lookup, Stops } from '../Stop';

const email = 'trader@korvex.test';
const market = 'BTC_USDT';

const position = {
  email,
  params: ({ account, exchange }: Lookup) => ({
    id: exchange.trading.collateral.list(account)[0]!.id,
  }),
};

export const stops: Stops = {
  Chart: [{ params: { market } }, { label: 'futures', params: { market: 'BTC_PERP' } }],
  ExpandChart: { params: { market } },
  Indicator: { params: { market } },
  IndicatorSettings: { params: { indicator: 'macd', market } },
  'Tabs/Trade': [{}, { label: 'futures', email, params: { market: 'NEAR_PERP' } }],
  TradeCollateralBrackets: { params: { market: 'BTC_PERP' } },
  TradeOrderEdit: {
    email: 'bidder@korvex.test',
    balances: { spot: { USDT: '1000' } },
    params: async ({ account, exchange, me }) => {
      await me.post('/v2/trade/spot/limit', { amount: '0.01', market, price: '30000', side: 2 });
      return {
        order: { ...orderRecord(exchange.trading.orders(account)[0]!), marketName: market },
      };
    },
  },
  TradePositionCloseLimit: position,
  TradePositionDetails: position,
  TradePositionTpsl: position,
};
