/** @jest-environment node */
import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import { TradeMode } from '#/features/markets/core/market/TradeMode';
import { testExchangeStart } from '../../../../../exchange/testExchange';
import { TradeFormLimitFlag, TradeFormOrderType } from '../../core/order/tradeOrderEnums';
import {
  TradeSideExtended,
  tradeSideExtendedIntoParts,
} from '../../core/position/TradeSideExtended';
import { Side } from '../../core/Side';
import {
  type TradeFormFeeOrder,
  tradeFormFeeEstimate,
  tradeFormFeePrice,
} from './tradeFormFeeEstimate';
import { tradeFormFeeEstimateFormat } from './tradeFormFeeEstimateFormat';

const { LimitAdvanced, LimitSimple, Market, Oco, StopLimit, StopMarket } = TradeFormOrderType;
const { Buy, Sell } = TradeSideExtended;
/**
 * This name and `mode` match the keys of a draft, so that the cases below can use them in
 * shorthand.
 */
const flag = TradeFormLimitFlag.PostOnly;
const mode = TradeMode.Spot;

type Offers = [string, string][];
/**
 * The best prices lie on either side of 100, the price of many cases, so a result shows whether
 * the order's own price or the book decided it. Each level holds 90, more than the 10 of a default
 * order.
 */
const asks: Offers = [['101', '90']];
const bids: Offers = [['99', '90']];
/**
 * The two futures rates differ, so a fee also shows which one was applied: 10 at 100 costs 0.1 as
 * maker and 0.55 as taker.
 */
const FUTURES = { makerFee: '0.0001', takerFee: '0.00055' };
const SPOT = { makerFee: '0.001', takerFee: '0.001' };

type Draft = Partial<TradeFormFeeOrder>;

/** By default a limit order for ten futures. */
function orderMake({ values, ...draft }: Draft): TradeFormFeeOrder {
  // Futures is the default, so a draft names its mode only for spot or margin, and both of these
  // use the spot pair.
  const market = draft.mode ? 'LTC_USDT' : 'LTC_PERP';
  return {
    isStock: true,
    market: { market, moneyTicker: 'USDT', stockTicker: 'LTC' } as MarketMeta,
    mode: TradeMode.Futures,
    side: Buy,
    type: LimitSimple,
    values: { amount: '10', ...values },
    ...draft,
  };
}

/** How the fee is told, and what the exchange takes of some that are filled whole. */
const CASES: [string, string, Draft, string?][] = [
  ['a market buy', '≈ 0.5555 USDT', { type: Market }, '0.5555'],
  ['a market sell', '≈ 0.5445 USDT', { side: Sell, type: Market }, '0.5445'],
  ['a market buy on margin', '≈ 1.01 USDT', { mode: TradeMode.Margin, type: Market }, '1.01'],
  ['a limit buy', 'up to 0.55 USDT', { values: { price: '100' } }, '0.1'],
  ['a post-only buy', '≈ 0.1 USDT', { values: { flag, price: '100' } }, '0.1'],
  ['a sell below the bids', 'up to 0.5445 USDT', { side: Sell, values: { price: '95' } }, '0.5445'],
  ['a spot buy', 'up to 0.01 LTC', { mode, values: { price: '100' } }, '0.01'],
  ['a spot sell', 'up to 1 USDT', { mode, side: Sell, values: { price: '100' } }, '1'],
  ['a tiny buy', '≈ 0.00000124 LTC', { mode, values: { amount: '0.001234', flag, price: '100' } }],
  ['a stop', '≈ 0.5225 USDT', { type: StopMarket, values: { activationPrice: '95' } }],
  [
    'a spot stop for a sum of money',
    '≈ 0.0001 LTC',
    { isStock: false, mode, type: StopMarket, values: { activationPrice: '100' } },
  ],
  [
    'a stop-limit sell',
    'up to 0.5225 USDT',
    { side: Sell, type: StopLimit, values: { activationPrice: '95', price: '90' } },
  ],
  [
    'a pair',
    'up to 0.605 USDT',
    { type: Oco, values: { activationPrice: '105', price: '90', stopLimitPrice: '110' } },
  ],
  ['a best price', 'up to 0.5555 USDT', { bookSide: Side.Sell, type: LimitAdvanced }],
  [
    'a post-only best price',
    '≈ 0.099 USDT',
    { bookSide: Side.Buy, type: LimitAdvanced, values: { flag } },
  ],
];

/**
 * Without a book no offers are passed on, which is not the same as a side that is empty. The rates
 * follow the draft's mode unless a test gives its own.
 */
function feeTell(
  draft: Draft,
  book?: { asks: Offers; bids: Offers },
  rates = draft.mode ? SPOT : FUTURES,
) {
  const order = orderMake(draft);
  const { bookSide } = tradeFormFeePrice(order);
  // An order whose own price decides names no side, and then no offers are looked up.
  const offers = bookSide && book?.[bookSide === Side.Buy ? 'bids' : 'asks'];
  return tradeFormFeeEstimateFormat(tradeFormFeeEstimate(order, rates, offers));
}

test.each(CASES)('the fee of %s is %s', (_, told, draft) => {
  expect(feeTell(draft, { asks, bids })).toBe(told);
});

test('a fee is unknown while its rate or its price is, and a market without bids has none', () => {
  const sell = { side: Sell, values: { price: '100' } };
  expect(feeTell(sell, { asks, bids }, {} as typeof SPOT)).toBe('–');
  // The order's own price of 100 isn't enough here: a sell may be filled at a higher bid, so
  // nothing is told before the book is there.
  expect(feeTell(sell)).toBe('–');
  // With the book there but no bids, the sell's own price counts: 10 × 100 × 0.00055 = 0.55. The
  // market sell below has no such price to fall back on.
  expect(feeTell(sell, { asks, bids: [] })).toBe('up to 0.55 USDT');
  expect(feeTell({ ...sell, type: Market }, { asks, bids: [] })).toBe('–');
});

test('the exchange takes the fee that was told, or less where it says “up to”', async () => {
  const { control, exchange, signIn } = await testExchangeStart();
  const balances = { margin: { USDT: '9000' }, spot: { LTC: '90', USDT: '9000' } };
  const me = await signIn('fees@korvex.test', balances);
  // Just the cases with a fourth column are sent to the exchange.
  const filled = CASES.filter(([, , , taken]) => taken);
  for (const [, , draft] of filled) {
    const { mode, side, type, values, ...order } = orderMake(draft);
    const { market } = order.market;
    // The book is set before each order, so that every case meets the same offers.
    await control('book', { market, book: { asks, bids } });
    // The exchange is told of post-only by a boolean, worked out from the form's flag.
    const terms = { ...tradeSideExtendedIntoParts(side), market, postOnly: values.flag === flag };
    await me.post(`/v2/trade/${mode}/${type}`, { ...values, ...terms });
    // Somebody takes what waits.
    const taker = side === Buy ? 'sell' : 'buy';
    // A limit buy at 100 rests below the ask of 101 until this opposite deal fills it. It then
    // pays the maker fee of 0.1, within the “up to 0.55” that was told.
    await control('deals', { market, deals: [{ amount: '10', price: '100', type: taker }] });
  }
  const deals = exchange.trading.executions.filter(({ order }) => order.account === me.account);
  // Fees are compared by position, so the orders have to be placed one after another and each must
  // leave exactly one execution.
  expect(deals.map(({ fee }) => fee.toFixed())).toEqual(filled.map(([, , , taken]) => taken));
});
