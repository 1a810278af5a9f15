/*
 * Runs the placement mutations against a mocked HTTP runtime. The first table checks which path a
 * market order goes to, the second which answered statuses count as placed.
 */
import { TradeMode } from '#/features/markets/core/market/TradeMode';
import { apiDeinit, apiInit } from '#/shared/api/core/http/apiInit';
import type { ApiRuntime } from '#/shared/api/core/http/apiRuntime';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { Side } from '../../Side';
import { tradeOrderLimitPlaceMutation, tradeOrderMarketPlaceMutation } from './tradeOrderPlacement';

/**
 * The empty answer has no status, so it says nothing of a stopped order and the path tests
 * succeed.
 */
const onHttpRequest = jest.fn(async () => ({}));
beforeEach(() => apiInit({ onHttpRequest } as unknown as ApiRuntime));
afterEach(apiDeinit);

const { Futures, Margin, Spot, TradFi } = TradeMode;
// Only a spot buy by stock takes the path of its own; a sell or another mode ignores the flag.
// TradFi shares the futures path.
test.each([
  [Spot, Side.Buy, true, 'spot/stock_market'],
  [Spot, Side.Buy, false, 'spot/market'],
  [Spot, Side.Sell, true, 'spot/market'],
  [Margin, Side.Buy, true, 'margin/market'],
  [Futures, Side.Sell, true, 'futures/market'],
  [TradFi, Side.Buy, true, 'futures/market'],
])('%s, side %i, by stock %s goes to %s', async (mode, side, isStock, path) => {
  const order = { amount: '1', market: 'BTC_USDT', side };
  await mutationExecute(tradeOrderMarketPlaceMutation(), { ...order, isStock, mode });
  // The body equals the bare order: mode and isStock choose the path and aren't sent.
  expect(onHttpRequest).toHaveBeenLastCalledWith(
    expect.objectContaining({ url: { path: `/v2/trade/${path}` }, body: order }),
    expect.anything(),
  );
});

test.each([
  ['a market order', 'EXPIRED', true],
  ['a market order', 'canceled', true],
  ['a market order', 'rejected', false],
  ['an order that may wait', 'expired', false],
])('%s that is answered with "%s" was placed: %s', async (kind, status, isPlaced) => {
  onHttpRequest.mockResolvedValueOnce({ status });
  const order = { amount: '1', market: 'BTC_USDT', mode: Spot, side: Side.Buy };
  // With ioc false the order may rest in the book, so a stopped status isn't a normal end for it
  // and the mutation must fail.
  const limit = { ...order, ioc: false, postOnly: false, price: '1', reduceOnly: false };
  const placed = kind.startsWith('a market')
    ? mutationExecute(tradeOrderMarketPlaceMutation(), order)
    : mutationExecute(tradeOrderLimitPlaceMutation(), limit);
  const outcome = placed.then(
    () => true,
    () => false,
  );
  expect(await outcome).toBe(isPlaced);
});
