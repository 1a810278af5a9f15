/*
 * Checks the request that each kind of ticket leads to, by replacing the HTTP layer and reading
 * what would be sent. The path and body are compared, so the whole way from form values through
 * the mutation is covered. A last test makes sure that an order is neither held back nor repeated
 * when the network is away.
 */
import { onlineManager } from '@tanstack/react-query';
import { httpExecute } from '#/shared/api/core/http/httpExecute';
import { type TradeOrderTicket, tradeOrderTicketPlace } from './tradeOrderTicket';

jest.mock('#/shared/api/core/http/httpExecute');

const sent = jest.mocked(httpExecute);
const market = { market: 'BTC_PERP' };

/**
 * Places one ticket and returns the end of its path with its body.
 */
async function place(ticket: Omit<TradeOrderTicket, 'market'>) {
  // The reset drops the calls of earlier rows; without it `calls[0]` would be the first row's
  // request.
  sent.mockReset().mockResolvedValue(undefined);
  await tradeOrderTicketPlace({ market, ...ticket });
  const [{ body, url }] = sent.mock.calls[0]!;
  // The JSON round trip removes keys whose value is undefined, as sending does, so a row shows
  // that an empty `takeProfit` is left out altogether.
  return [url.path.replace('/v2/trade/', ''), JSON.parse(JSON.stringify(body))];
}

/**
 * What a limit request says when no flag is set; rows override single keys.
 */
const limit = { ioc: false, market: 'BTC_PERP', postOnly: false, reduceOnly: false };

// Each row gives a title, a ticket, the expected path and the expected body. The two spot buys
// differ only in `isStock` and the amount, and that alone changes the path from `spot/market` to
// `spot/stock_market`.
test.each<[string, Omit<TradeOrderTicket, 'market'>, string, object]>([
  [
    'a limit order with a stop-loss alone',
    {
      mode: 'tradFi',
      side: 'openShort',
      type: 'limit',
      values: { amount: '2', amountPercent: 5, price: '10', stopLoss: '11', takeProfit: '' },
    },
    'futures/limit',
    { ...limit, amount: '2', positionSide: 'hedge_short', price: '10', side: 1, stopLoss: '11' },
  ],
  [
    'a best-price order that is only to reduce',
    {
      mode: 'margin',
      side: 'sell',
      type: 'limit_advanced',
      values: { amount: '2', bboType: 'queue', flag: 'postOnly', price: '10', reduceOnly: true },
    },
    'margin/limit',
    {
      ...limit,
      amount: '2',
      bboRole: 'queue',
      positionSide: 'one_way',
      postOnly: true,
      price: '10',
      reduceOnly: true,
      side: 1,
    },
  ],
  [
    'money to spend',
    { mode: 'spot', side: 'buy', type: 'market', values: { amount: '100' } },
    'spot/market',
    { amount: '100', market: 'BTC_PERP', side: 2 },
  ],
  [
    'coins to buy',
    { mode: 'spot', side: 'buy', type: 'market', values: { amount: '1', isStock: true } },
    'spot/stock_market',
    { amount: '1', market: 'BTC_PERP', side: 2 },
  ],
  [
    'coins to sell, whatever the unit was for buying',
    { mode: 'spot', side: 'sell', type: 'market', values: { amount: '1', isStock: true } },
    'spot/market',
    { amount: '1', market: 'BTC_PERP', side: 1 },
  ],
  [
    'a stop-market order',
    {
      mode: 'futures',
      side: 'closeLong',
      type: 'stop_market',
      values: { activationPrice: '9', amount: '1', amountPercent: 50 },
    },
    'futures/stop_market',
    { activationPrice: '9', amount: '1', market: 'BTC_PERP', positionSide: 'hedge_long', side: 1 },
  ],
  [
    'a stop-limit order',
    {
      mode: 'spot',
      side: 'buy',
      type: 'stop_limit',
      values: { activationPrice: '9', amount: '1', price: '10', total: '10' },
    },
    'spot/stop_limit',
    { ...limit, activationPrice: '9', amount: '1', positionSide: 'one_way', price: '10', side: 2 },
  ],
])('%s', async (_, ticket, path, body) => {
  expect(await place(ticket)).toEqual([path, body]);
});

test('an order without a network fails at once; it doesn’t wait for the network', async () => {
  sent.mockReset().mockRejectedValue(new Error('offline'));
  // Mutations may be paused by this shared state, so it is set before the order is placed and put
  // back afterwards for whatever runs next.
  onlineManager.setOnline(false);
  const values = { amount: '1', price: '10' };
  const order = tradeOrderTicketPlace({ market, mode: 'spot', side: 'buy', type: 'limit', values });
  // A paused mutation would leave this promise pending and the test would time out.
  await expect(order).rejects.toThrow('offline');
  onlineManager.setOnline(true);
  // A second call would mean a retry, which could place the order twice.
  expect(sent).toHaveBeenCalledTimes(1);
});
