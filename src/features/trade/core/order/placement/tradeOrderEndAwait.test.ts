import { socketTradeSubscribe } from '#/shared/api/core/socketTrade/socketTradeSubscribe';
import type { TradeOrderSocket } from '../TradeOrder';
import { tradeOrderEndAwait } from './tradeOrderEndAwait';

jest.mock('#/shared/api/core/socketTrade/socketTradeSubscribe');

test('an order that another phone places at the same moment isn’t told in place of this one', async () => {
  const subscribe = jest.mocked(socketTradeSubscribe).mockReturnValue(() => {});
  const finish = (order: Partial<TradeOrderSocket>) =>
    subscribe.mock.lastCall![1].onMessage([3, { side: 2, type: 2, ...order }]);

  const ended = tradeOrderEndAwait({ amount: '100.0', market: 'BTCUSDT', side: 2 }, async () => {
    finish({ amount: '250', left: '250' });
    finish({ amount: '100', left: '0', side: 1 });
    finish({ amount: '100', left: '40' });
  });
  expect(await ended).toMatchObject({ amount: '100', left: '40' });
});
