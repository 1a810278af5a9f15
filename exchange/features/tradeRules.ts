/*
 * Answers two read requests about a market: which order types it takes in a trading mode, and
 * which fees and leverage it has. Both find the market by the name in the path and fail with 404
 * when there is none. The order types are built anew for each request, from the mode and from
 * whether the market has a delisting date.
 */
import type {
  TradeOrderRestrictionConfig,
  TradeOrderRestrictionEntry,
  TradeOrderRestrictionFlags,
} from '#/features/trade/core/order/restriction/TradeOrderRestrictionConfig';
import type { Exchange } from '../engine/Exchange';
import { fail } from '../engine/fail';
import type { Market } from '../engine/markets';
import { feesOf } from '../engine/trading/fees';
import type { Routes } from '../server/routes';

const free = { required: false };

/** Which orders a market takes in a mode, in the order in which forms offer them. */
function orderTypesOf(market: Market, mode: string): TradeOrderRestrictionEntry[] {
  // Spot has no position to reduce, so the flag is left out there, while every other mode offers
  // it as optional.
  const reduceOnly: TradeOrderRestrictionFlags = mode === 'spot' ? {} : { reduceOnly: free };
  const flags = { ioc: free, postOnly: free, ...reduceOnly };
  // Choosing a role narrows the flags: queue keeps postOnly and loses ioc, counterparty the other
  // way round.
  const limit = {
    bboRole: {
      options: ['queue' as const, 'counterparty' as const],
      required: false,
      effects: {
        queue: { flags: { postOnly: free, ...reduceOnly } },
        counterparty: { flags: { ioc: free, ...reduceOnly } },
      },
    },
    flags,
  };
  const plain: TradeOrderRestrictionEntry[] = [
    { name: 'limit', ...limit },
    { name: 'limit_advanced', ...limit },
    { name: 'market', flags: reduceOnly },
  ];
  // A market that is about to close takes no orders that wait.
  return market.delistAt !== null
    ? plain
    : [
        ...plain,
        { name: 'stop_limit', flags: reduceOnly },
        { name: 'stop_market', flags: reduceOnly },
        { name: 'oco', flags: reduceOnly },
        { name: 'multi_limit', flags: { postOnly: free, ...reduceOnly } },
      ];
}

export function tradeRulesRoutes({ get }: Routes, { markets, trading }: Exchange) {
  const marketRead = (name: string) => markets.find(name) ?? fail(404, 'Market not found');

  get(
    '/v2/trade/order-types/:market',
    ({ params, query }): TradeOrderRestrictionConfig => ({
      orderTypes: orderTypesOf(marketRead(params.market), query.tradeType ?? 'spot'),
    }),
  );

  get('/v2/trade/settings/:market', ({ params, viewer }) => {
    const market = marketRead(params.market);
    // Without a viewer there are no discounts to pass on, and feesOf gets undefined.
    const discounts = viewer ? trading.feeDiscounts(viewer) : undefined;
    return { ...feesOf(market, discounts), leverage: String(market.maxLeverage) };
  });
}
