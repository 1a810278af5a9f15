/*
 * Checks how an order is told apart from others that finish on the same market. The socket is
 * mocked, and the updates are fed in from the placing callback, when the subscription already
 * exists.
 */
import { socketTradeSubscribe } from '#/shared/api/core/socketTrade/socketTradeSubscribe';
import type { TradeOrderSocket } from '../TradeOrder';
import { tradeOrderEndAwait } from './tradeOrderEndAwait';

jest.mock('#/shared/api/core/socketTrade/socketTradeSubscribe');

test('an order that another phone places at the same moment isn’t told in place of this one', async () => {
  const subscribe = jest.mocked(socketTradeSubscribe).mockReturnValue(() => {});
  // Calls the handler of the latest subscription, so it works only once tradeOrderEndAwait has
  // subscribed.
  const finish = (order: Partial<TradeOrderSocket>) =>
    subscribe.mock.lastCall![1].onMessage([3, { side: 2, type: 2, ...order }]);

  // The first update differs in amount and the second in side. The third matches, as '100' and
  // '100.0' are equal as decimals.
  const ended = tradeOrderEndAwait({ amount: '100.0', market: 'BTCUSDT', side: 2 }, async () => {
    finish({ amount: '250', left: '250' });
    finish({ amount: '100', left: '0', side: 1 });
    finish({ amount: '100', left: '40' });
  });
  expect(await ended).toMatchObject({ amount: '100', left: '40' });
});

test('an order for a sum is known by what it spent where its amount is told in base currency', async () => {
  const subscribe = jest.mocked(socketTradeSubscribe).mockReturnValue(() => {});
  const finish = (order: Partial<TradeOrderSocket>) =>
    subscribe.mock.lastCall![1].onMessage([3, { side: 2, type: 2, left: '0', ...order }]);

  // The tolerance is 1000 × 0.01 = 10: 30000 is 29000 off and is passed over, 1000.0002 is 0.0002
  // off and matches.
  const sent = { amount: '1000', isSum: true, market: 'BTCUSDT', side: 2 } as const;
  const ended = tradeOrderEndAwait(sent, async () => {
    finish({ amount: '0.5', deal_money: '30000' });
    finish({ amount: '0.0166', deal_money: '1000.0002' });
  });
  expect(await ended).toMatchObject({ amount: '0.0166' });
});
