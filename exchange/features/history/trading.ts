/*
 * Answers what an account asks about its finished orders, deals, closed positions and funding
 * payments, straight from the lists of the trading engine. The list routes first narrow the rows
 * by account and query, then hand them to `listAnswer` with two functions: `past` gives a row's id
 * and moment in milliseconds, `record` its final shape. The last route belongs to a market instead
 * of an account, and works out the funding moments from the clock.
 */
import type { TradeApiMode } from '#/features/markets/core/market/TradeMode';
import { Side } from '#/features/trade/core/Side';
import type { Account } from '../../engine/accounts';
import { SECOND } from '../../engine/clock';
import { Decimal } from '../../engine/decimal';
import type { Exchange } from '../../engine/Exchange';
import { fail } from '../../engine/fail';
import { FUNDING_PERIOD, type Market } from '../../engine/markets';
import { historyFilter } from '../../server/historyFilter';
import { pageMake } from '../../server/page';
import type { Call, Routes } from '../../server/routes';
import { listAnswer } from './listAnswer';
import {
  dealIdOf,
  dealRecord,
  fundingRecords,
  isLong,
  orderRecord,
  orderStatusOf,
  orderTypeOf,
  positionRecord,
  positionStates,
} from './tradingRecords';

/** What an account has traded, and what became of it. */
export function historyTradingRoutes({ get }: Routes, exchange: Exchange) {
  const { clock, markets, trading } = exchange;
  const { collateral } = trading;
  const closedOf = (account: Account) =>
    collateral.closed.filter((position) => position.account === account);
  // Searches only the caller's closed positions, so an unknown id, an open position and someone
  // else's all end in the same 404.
  const closedFind = (account: Account, wanted: string) =>
    closedOf(account).find(({ id }) => String(id) === wanted) ?? fail(404, 'Not found');
  const isOn = (market: Market, { query }: Call) => !query.market || market.name === query.market;
  // Any balance other than 'spot' stands for every mode that isn't spot, so 'collateral' finds
  // margin and futures alike.
  const isFrom = (mode: TradeApiMode, { query: { balance } }: Call) =>
    !balance || (mode === 'spot') === (balance === 'spot');
  // The query is text and has to become a number before it is compared. Whatever isn't `Side.Buy`
  // selects sales.
  const isOf = (isBuy: boolean, { query }: Call) =>
    !query.side || isBuy === (Number(query.side) === Side.Buy);

  get('/v2/history/orders', (call) => {
    const { status, type } = call.query;
    const orders = trading.finished.filter(
      (order) =>
        order.account === call.account &&
        isFrom(order.mode, call) &&
        (!status || orderStatusOf(order) === status) &&
        (!type || orderTypeOf(order) === type) &&
        isOf(order.isBuy, call) &&
        isOn(order.market, call),
    );
    // `reverse` works in place, which is harmless to the engine's list because `filter` has made a
    // new array. The same holds for the deals and positions below.
    return listAnswer(call, orders.reverse(), {
      // An order is dated by its last change, when it finished, not by when it was placed.
      past: ({ changedAt, id }) => ({ id, createdAt: changedAt }),
      record: (order) => orderRecord(order, trading),
    });
  });

  get('/v2/history/deals', (call) => {
    const { orderId } = call.query;
    const deals = trading.executions.filter(
      ({ order }) =>
        order.account === call.account &&
        (!orderId || String(order.id) === orderId) &&
        isFrom(order.mode, call) &&
        isOn(order.market, call),
    );
    return listAnswer(call, deals.reverse(), {
      past: (deal) => ({
        id: dealIdOf(deal),
        createdAt: deal.at,
        texts: [String(deal.order.id)],
      }),
      record: dealRecord,
    });
  });

  get('/v2/history/positions', (call) => {
    const positions = closedOf(call.account).filter(
      (position) => isOf(isLong(position), call) && isOn(position.market, call),
    );
    return listAnswer(call, positions.reverse(), {
      past: ({ closedAt, id }) => ({ id, createdAt: closedAt! }),
      record: positionRecord,
    });
  });
  get('/v2/history/positions/:id/states', (call) =>
    pageMake(call, positionStates(closedFind(call.account, call.params.id))),
  );
  get('/v2/history/positions/:id/funding', (call) => {
    const isAsked = historyFilter(call);
    // Payments are dated in seconds and the filter takes milliseconds. When none match, the sum
    // starts from 0 and the answer is '0'.
    const payments = fundingRecords(closedFind(call.account, call.params.id)).filter(
      ({ createdAt, id }) => isAsked({ id, createdAt: createdAt * SECOND }),
    );
    return { data: { amount: Decimal.sum(0, ...payments.map(({ amount }) => amount)).toFixed() } };
  });

  get('/v2/history/funding', (call) => {
    // Open positions belong here too, as they can have been charged before they close.
    const positions = [...collateral.list(call.account), ...closedOf(call.account)];
    const payments = positions.filter(({ market }) => isOn(market, call)).flatMap(fundingRecords);
    return listAnswer(call, payments, {
      past: ({ createdAt, id }) => ({ id, createdAt: createdAt * SECOND }),
      record: (payment) => payment,
    });
  });

  /** A market's fundings, the newest first, also for guests. */
  get('/v2/trade/collateral/funding/history/:market', (call) => {
    const { endTime, startTime } = call.query;
    const market = markets.find(call.params.market);
    if (!market || market.kind === 'spot') return fail(404, 'Market not found');
    // All bounds are in seconds, while the query has milliseconds. The earliest of now, the asked
    // end and the delisting wins; a missing one becomes infinity and so never limits.
    const last = Math.min(
      clock.seconds(),
      Number(endTime || Number.POSITIVE_INFINITY) / SECOND,
      market.delistAt ?? Number.POSITIVE_INFINITY,
    );
    // The added second leaves out a funding at the very moment of `spottedAt`.
    const first = Math.max(market.spottedAt + 1, Number(startTime || 0) / SECOND);
    const moments: number[] = [];
    // Walks back over the whole multiples of the period. If the period were 100, `last` 350 and
    // `first` 120, it would start at 3 and give 300 and 200, then stop because 100 is too early.
    // Bounds without a multiple between them give an empty list.
    for (let at = Math.floor(last / FUNDING_PERIOD); at * FUNDING_PERIOD >= first; at -= 1) {
      moments.push(at * FUNDING_PERIOD);
    }
    // The page is cut before the rates are looked up, so only the moments on it need one.
    const { data, pagination } = pageMake(call, moments);
    const fundings = data.map((at) => ({
      fundingTime: at * SECOND,
      // What was charged is the rate of the period that ended.
      fundingRate: markets.fundingRate(market, at - 1),
    }));
    return { data: fundings, pagination };
  });
}
