/** @jest-environment node */
import { TradeFormBboType } from '#/features/trade/core/order/tradeOrderEnums';
import { TradePositionMode } from '#/features/trade/core/position/TradePositionMode';
import type { Account } from '../accounts';
import { Decimal } from '../decimal';
import { type Exchange, exchangeMake } from '../Exchange';
import type { Wallet } from '../ledger';
import type { Quote } from '../market/OrderBook';
import { FUNDING_PERIOD, type Market } from '../markets';
import type { Order, OrderDraft } from './Order';

const CREDENTIALS = { email: 'a@b.test', password: 'Secret-1' };

/**
 * Rebuilt before each test, so no test sees the balances, orders or prices that another one left
 * behind.
 */
let exchange: Exchange;
let btc: Market;
let perp: Market;
/**
 * Destructuring an empty array leaves the three undefined until `beforeEach` has run. That is why
 * the helpers accept `undefined` and the tests write `anna!`.
 */
let [anna, ben, cleo]: Account[] = [];

/** In hundredths of a USDT, and in millionths of a BTC. */
const bids: Quote[] = [
  [9_990_000, 1_000_000],
  [9_980_000, 5_000_000],
];
const asks: Quote[] = [
  [10_010_000, 1_000_000],
  [10_020_000, 5_000_000],
];

const GIFT = { kind: 'gift', id: 1 };

// Each account starts with 1,000,000 USDT and 10 BTC for spot and 10,000 USDT of margin. The
// balances expected below are counted from these sums, so changing one here shifts nearly all of
// them.
beforeEach(() => {
  exchange = exchangeMake(CREDENTIALS);
  const { accounts, ledger, markets } = exchange;
  [anna, ben, cleo] = ['anna', 'ben', 'cleo'].map((nickname) =>
    accounts.create({ nickname, email: `${nickname}@b.test` }, 0),
  );
  btc = markets.find('BTC_USDT')!;
  perp = markets.find('BTC_PERP')!;
  for (const account of [anna!, ben!, cleo!]) {
    ledger.credit(account, 'spot', 'USDT', '1000000', GIFT);
    ledger.credit(account, 'spot', 'BTC', '10', GIFT);
    ledger.credit(account, 'margin', 'USDT', '10000', GIFT);
  }
  markets.floor(btc).hold({ bids, asks });
  // A price step of the perpetual is ten times that of the spot market, so 9,990,000 becomes
  // 999,000 and both mean 99,900 USDT. Amounts keep their unit, which makes this book ten times as
  // deep: 10 BTC at the best price.
  const coarse = (quotes: Quote[]) =>
    quotes.map(([price, amount]): Quote => [price / 10, amount * 10]);
  markets.floor(perp).hold({ bids: coarse(bids), asks: coarse(asks) });
  // One small deal gives each market a last price of 100,100. Stop orders, guards and the value of
  // positions are judged against it.
  markets.floor(btc).trade({ price: 10_010_000, amount: 1, isBuy: true });
  markets.floor(perp).trade({ price: 1_001_000, amount: 1, isBuy: true });
  // A deal eats into the quotes, so the spot book is filled up again. The immediate-or-cancel case
  // counts on exactly 1 BTC at 100,100.
  markets.floor(btc).hold({ bids, asks });
});

afterEach(() => jest.useRealTimers());

/**
 * The draft is spread after the defaults, so whatever a test passes wins. The default amount of 0
 * stands for orders that give a budget instead.
 */
function place(account: Account | undefined, draft: Partial<OrderDraft>): Order {
  const defaults = { market: btc, mode: 'spot', kind: 'limit', isBuy: true, amount: 0 } as const;
  return exchange.trading.place({ account: account!, ...defaults, ...draft });
}

/**
 * Market orders of Anna on the perpetual, unless `more` says otherwise: it comes last and can
 * replace the kind or add a price, guards or a position side.
 */
const perpOrder = (isBuy: boolean, amount: number, more: Partial<OrderDraft> = {}) =>
  place(anna, { market: perp, mode: 'futures', kind: 'market', isBuy, amount, ...more });

/**
 * Returns what is free and what is set aside, in this order. Comparing decimal strings instead of
 * numbers lets a test notice the smallest rounding difference.
 */
function held(account: Account | undefined, ticker: string, wallet: Wallet = 'spot'): string[] {
  const { available, frozen } = exchange.ledger.holding(account!, wallet, ticker);
  return [available.toFixed(), frozen.toFixed()];
}

test('the best price goes first, at one price who came first, and orders are filled in parts', () => {
  // Ben's sale comes first but is dearer, so it must wait behind the two at 100,040. He is also
  // the taker, and his own sale is not reached because those two hold 600 against the 500 he buys.
  const late = place(ben, { isBuy: false, amount: 100, price: 10_005_000 });
  const early = place(anna, { isBuy: false, amount: 300, price: 10_004_000 });
  const last = place(cleo, { isBuy: false, amount: 300, price: 10_004_000 });
  const taker = place(ben, { amount: 500, price: 10_005_000 });
  expect(exchange.trading.executions.filter(({ isMaker }) => isMaker)).toMatchObject([
    { order: early, amount: 300, price: 10_004_000 },
    { order: last, amount: 200, price: 10_004_000 },
  ]);
  // The taker takes 300 from Anna and 200 from Cleo, which leaves Cleo with 100 of her 300.
  expect([taker.isFinished, last.left, late.left]).toEqual([true, 100, 100]);
  // 0.0005 BTC at 100,040 from what was set aside at 100,050, less the fee in BTC.
  expect(held(ben, 'USDT')).toEqual(['999949.98', '0']);
  // The purchase brings 0.0005 BTC less a fee of 0.1%, so 0.0004995. The 0.0001 BTC of his waiting
  // sale stays frozen.
  expect(held(ben, 'BTC')).toEqual(['10.0003995', '0.0001']);
  // 0.0002 BTC at 100,040 is 20.008 USDT, and the seller's fee of 0.020008 is taken from the money
  // received.
  expect(held(cleo, 'USDT')).toEqual(['1000019.987992', '0']);
});

test('an order of several deals moves whole cents, and no more than was set aside', () => {
  const { ledger, markets } = exchange;
  const market = markets.find('BTC_EUR')!;
  // 10.01 is just enough if the cost is rounded up once for the whole order. Rounding each deal by
  // itself would take 3.31 + 3.31 + 3.41 = 10.03.
  ledger.credit(anna!, 'spot', 'EUR', '10.01', GIFT);
  // A millionth of a BTC costs 0.1000000x EUR.
  const quotes = (price: number, step: number) =>
    [33, 33, 34].map((amount, index): Quote => [price + index * step, amount]);
  // The amounts add up to 100 on either side, so the two market orders below empty the book, and
  // the later limit order finds nothing to trade with at once.
  markets.floor(market).hold({ bids: quotes(9_999_999, -1), asks: quotes(10_000_001, 1) });
  const market100 = { market, kind: 'market', amount: 100 } as const;

  expect(place(anna, market100).filled).toBe(100);
  expect(held(anna, 'EUR')).toEqual(['0', '0']);
  place(anna, { ...market100, isBuy: false });
  // The sale yields slightly less than 10 EUR, which becomes 9.99, and its fee of just under a
  // cent counts as 0.01.
  expect(held(anna, 'EUR')).toEqual(['9.98', '0']);

  place(anna, { market, amount: 99, price: 10_000_001 });
  // 99 millionths at 100,000.01 cost 9.9000099 EUR, so 9.91 is set aside and 0.07 of the 9.98
  // stays free.
  expect(held(anna, 'EUR')).toEqual(['0.07', '9.91']);
  // The first sale fills 51 and the second the remaining 48; the third finds the purchase
  // finished. Together the parts must use up the 9.91 exactly, without touching the free 0.07.
  for (let sale = 0; sale < 3; sale += 1) {
    place(ben, { market, isBuy: false, amount: 51, price: 10_000_001 });
  }
  expect(held(anna, 'EUR')).toEqual(['0.07', '0']);

  // The fee of 12.34 EUR is 0.01234 EUR.
  const euro = markets.find('EUR_USDT')!;
  const offers: Quote[] = [
    [100_001, 617],
    [100_002, 617],
  ];
  markets.floor(euro).hold({ bids: [], asks: offers });
  place(anna, { market: euro, kind: 'market', amount: 1234 });
  // That fee is rounded up to 0.02, so 12.32 EUR arrive on top of the 0.07 that were left.
  expect(held(anna, 'EUR')).toEqual(['12.39', '0']);
});

test('what an order sets aside is spent or comes back, whatever becomes of it', () => {
  const order = place(anna, { amount: 1_000_000, price: 9_995_000 });
  expect(held(anna, 'USDT')).toEqual(['900050', '99950']);
  // Anna's bid at 99,950 is better than the book's 99,900, so Ben's 0.4 BTC go to her for 39,980
  // USDT, taken from what was frozen.
  place(ben, { kind: 'market', isBuy: false, amount: 400_000 });
  expect(held(anna, 'USDT')).toEqual(['900050', '59970']);
  // The new amount is the size of the whole order, with the filled part in it: 500,000 less
  // 400,000 leaves 0.1 BTC, which at 99,850 needs 9,985 USDT. The rest is released.
  exchange.trading.modify(anna!, order.id, { amount: 500_000, price: 9_985_000 });
  expect(held(anna, 'USDT')).toEqual(['950035', '9985']);
  exchange.trading.cancel(anna!, order.id);
  expect(held(anna, 'USDT')).toEqual(['960020', '0']);
  expect(held(anna, 'BTC')).toEqual(['10.3996', '0']);

  // 10 BTC at 97,000 would need 970,000 USDT, more than the 960,020 she has. A refusal must leave
  // neither an order nor frozen money.
  expect(() => place(anna, { amount: 10_000_000, price: 9_700_000 })).toThrow('Not enough balance');
  expect(exchange.trading.orders(anna!)).toEqual([]);
  expect(held(anna, 'USDT')).toEqual(['960020', '0']);
});

test.each<[string, Partial<OrderDraft>, string[], string[]]>([
  ['a market buy by total', { budget: new Decimal('50050') }, ['949950', '0'], ['10.4995', '0']],
  ['a market buy by amount', { amount: 2_000_000 }, ['799700', '0'], ['11.998', '0']],
  ['a market sell', { isBuy: false, amount: 1_000_000 }, ['1099800.1', '0'], ['9', '0']],
  [
    'immediate-or-cancel',
    { kind: 'limit', ioc: true, amount: 2_000_000, price: 10_010_000 },
    ['899900', '0'],
    ['10.999', '0'],
  ],
])('%s trades with the book and keeps nothing locked', (_name, draft, usdt, coins) => {
  // The figures follow the two levels of the book. Buying 2 BTC costs 100,100 + 100,200 = 200,300
  // USDT and brings 1.998 BTC after the fee, while the immediate-or-cancel order stops after the
  // first BTC because its limit excludes the second level.
  const order = place(anna, { kind: 'market', ...draft });
  expect(order.isFinished).toBe(true);
  expect(held(anna, 'USDT')).toEqual(usdt);
  expect(held(anna, 'BTC')).toEqual(coins);
});

test.each<[string, Partial<OrderDraft>, object]>([
  ['too small an amount', { amount: 5, price: 9_000_000 }, { code: 11 }],
  ['too small a total', { amount: 20, price: 1_000_000 }, { code: 11 }],
  [
    'post-only at a price that trades',
    { amount: 1000, price: 10_010_000, postOnly: true },
    { errors: { postOnly: expect.any(Array) } },
  ],
])('%s is refused and locks nothing', (_name, draft, body) => {
  // The first two drafts are worth 0.45 and 0.2 USDT. The third is priced at the best ask, so it
  // would trade at once and could not be a maker.
  expect(() => place(anna, draft)).toThrow(
    expect.objectContaining({ body: expect.objectContaining(body) }),
  );
  expect(held(anna, 'USDT')).toEqual(['1000000', '0']);
});

test('best-price and post-only orders go by what others offer', () => {
  const { CounterParty } = TradeFormBboType;
  const { markets, trading } = exchange;
  // Anna's own sale is the cheapest in the book. A best-price order of hers must look past it to
  // the 100,100 that others ask, and must leave it standing.
  const own = place(anna, { isBuy: false, amount: 300, price: 10_005_000 });
  const taker = place(anna, { amount: 500, bboRole: CounterParty });
  expect([taker.price, taker.filled, own.isFinished]).toEqual([10_010_000, 500, false]);
  // Only her own sale stands at this price, so the order counts as post-only and is accepted. As
  // it stays in the book, it ends the sale that it would meet.
  const maker = place(anna, { amount: 200, price: 10_005_000, postOnly: true });
  expect(trading.orders(anna!)).toEqual([maker]);

  markets.floor(btc).hold({ bids, asks: [] });
  expect(() => place(anna, { amount: 500, bboRole: CounterParty })).toThrow('Nobody offers');
});

test.each<[string, Partial<OrderDraft>, string[]]>([
  ['an amount', { isBuy: false, amount: 1000, activation: 9_990_000 }, ['9.999', '0.0007']],
  ['a sum', { budget: new Decimal(100), activation: 10_020_000 }, ['999900', '69.94']],
])('a stop order for %s goes on when offers come', (_name, draft, kept) => {
  const { markets, trading } = exchange;
  const floor = markets.floor(btc);
  const stop = place(anna, { kind: 'stop_market', ...draft });
  const { activation, isBuy } = stop;
  const [side, ticker] = isBuy ? (['asks', 'USDT'] as const) : (['bids', 'BTC'] as const);
  // The computed key comes last and replaces one of the two empty sides, so the book holds a
  // single offer and nothing else for the stop order to trade with.
  const offer = (amount: number, price = activation) =>
    floor.hold({ bids: [], asks: [], [side]: [[price, amount]] });
  // The deal that sets off the stop order takes 1 of the 301 itself, so 300 remain for it. By
  // amount 700 of 1,000 are left; by sum 100 less 30.06 leaves 69.94 USDT.
  offer(301);
  floor.trade({ price: activation, amount: 1, isBuy });
  expect([stop.filled, stop.isFinished, held(anna, ticker)]).toEqual([300, false, kept]);

  // Its size can be changed meanwhile.
  floor.hold({ bids: [[activation - 1, 1]], asks: [[activation + 1, 1]] });
  // This deal uses up the single unit just offered, so the order stays at 300 filled. Its size can
  // then be tested at the boundary: a new size equal to what is filled is refused.
  floor.trade({ price: activation + (isBuy ? 1 : -1), amount: 1, isBuy });
  const spent = isBuy ? { budget: stop.filledMoney } : { amount: 300 };
  expect(() => trading.modify(anna!, stop.id, spent)).toThrow('already filled');
  // The new budget leaves 70.14 USDT, which buys 700 at the coming price of 100,199.90. What
  // remains is less than one more step costs, so the order finishes and the remainder is unfrozen.
  trading.modify(anna!, stop.id, isBuy ? { budget: new Decimal('100.2') } : { amount: 1000 });
  expect(stop.isFinished).toBe(false);
  // The price has come back from its trigger.
  offer(701, activation + (isBuy ? -10 : 10));
  // New quotes alone do not wake the order, as no deal is made. The beat does, and for an order
  // that ran short of offers it asks whether there is an offer, not where the price stands.
  markets.beat.emit();
  expect([stop.isFinished, held(anna, ticker)[1]]).toEqual([true, '0']);
});

test('a stop order can’t wait for the price at which the market stands', () => {
  const stop = { kind: 'stop_market', isBuy: false, amount: 1000 } as const;
  expect(() => place(anna, { ...stop, activation: 10_010_000 })).toThrow('at this price already');
  // The market stands at 100,100, so a trigger of 90,000 is accepted. Editing has to repeat the
  // check made on placing, or an order could be moved to a trigger that is already met.
  const { id } = place(anna, { ...stop, activation: 9_000_000 });
  const edit = () => exchange.trading.modify(anna!, id, { activation: 10_010_000 });
  expect(edit).toThrow('at this price already');
});

test('stop orders wait for their price, and one order of a pair ends the other', () => {
  const { markets, trading } = exchange;
  const floor = markets.floor(btc);
  const stop = place(anna, {
    kind: 'stop_market',
    activation: 10_020_000,
    budget: new Decimal(1001),
  });
  const pair = trading.placePair(
    {
      account: ben!,
      market: btc,
      mode: 'spot',
      kind: 'limit',
      isBuy: false,
      amount: 1000,
      price: 11_000_000,
    },
    {
      account: ben!,
      market: btc,
      mode: 'spot',
      kind: 'stop_limit',
      isBuy: false,
      amount: 1000,
      price: 9_000_000,
      activation: 9_985_000,
    },
  );
  // Both orders sell 0.001 BTC, but at most one of them will trade, so the amount is frozen once
  // and not twice.
  expect(held(ben, 'BTC')).toEqual(['9.999', '0.001']);
  expect(stop.isActivated).toBe(false);
  // One unit more than the first level holds carries the deal to the second level, so that the
  // price really touches the trigger at 100,200.
  floor.trade({ price: 10_020_000, amount: 1_000_001, isBuy: true });
  expect([stop.isActivated, stop.isFinished]).toEqual([true, true]);
  expect(held(anna, 'USDT')[1]).toBe('0');

  // The fall to 99,800 passes the stop-loss trigger at 99,850. Its limit of 90,000 lets it sell
  // into the bids, and its fill ends the take-profit order unfilled.
  floor.trade({ price: 9_980_000, amount: 1_000_001, isBuy: false });
  expect([pair.takeProfit.filled, pair.stopLoss.filled]).toEqual([0, 1000]);
  expect(trading.orders(ben!)).toEqual([]);
  expect(held(ben, 'BTC')).toEqual(['9.999', '0']);
});

test('a newer order ends those of its own trader that it would meet; of a pair the stop order stays', () => {
  const { markets, trading } = exchange;
  const { book } = markets.floor(btc);
  markets.floor(btc).hold({ bids, asks: [] });
  const sale = { account: anna!, market: btc, mode: 'spot', isBuy: false, amount: 1000 } as const;
  // The take-profit order waits in the book at 100,200, while the stop-loss order is not in the
  // book until its trigger at 99,900.
  const { stopLoss } = trading.placePair(
    { ...sale, kind: 'limit', price: 10_020_000 },
    { ...sale, kind: 'stop_limit', activation: 9_990_000, price: 9_980_000 },
  );
  const beyond = place(anna, { isBuy: false, amount: 500, price: 10_040_000 });
  // A bid of 100,300 would meet the sale at 100,200 but not the one at 100,400. The first is
  // ended, and the stop order of its pair lives on alone.
  const newer = place(anna, { amount: 2000, price: 10_030_000 });
  expect(trading.orders(anna!)).toEqual([stopLoss, beyond, newer]);
  // 1,000 for the stop order and 500 for the farther sale stay frozen. Ending half of a pair must
  // not release the amount that the other half still needs.
  expect(held(anna, 'BTC')).toEqual(['9.9985', '0.0015']);
  expect([book.best(true, undefined), book.best(false, undefined)]).toEqual([
    10_030_000, 10_040_000,
  ]);
});

test('a position nets one way, turns, and pays its profit and fees into the collateral', () => {
  const { collateral } = exchange.trading;
  // The array literal places the order before the callback reads the list, so the position exists
  // by then.
  const [position] = [perpOrder(true, 100_000)].map(() => collateral.list(anna)[0]!);
  expect(position).toMatchObject({ amount: 100_000, side: 'one_way' });
  // 0.1 BTC at 100,100: the fee is 5.5055, the margin at 10× a tenth.
  expect(held(anna, 'USDT', 'margin')).toEqual(['9994.4945', '0']);
  expect(collateral.margin(position!).toFixed()).toBe('1001');

  // The sale closes the 0.1 BTC held and opens 0.05 BTC the other way. The fee is charged on the
  // whole 0.15 BTC: 14,985 USDT at 0.055%.
  perpOrder(false, 150_000);
  expect(collateral.list(anna)).toMatchObject([{ amount: -50_000 }]);
  // Sold at 99,900: a loss of 20 on what was closed, and a fee of 8.24175.
  expect(held(anna, 'USDT', 'margin')).toEqual(['9966.25275', '0']);
  // Only 50,000 of the 90,000 can reduce the short position. The remainder must not open a long
  // one, hence the empty list.
  perpOrder(true, 90_000, { reduceOnly: true });
  expect(collateral.list(anna)).toEqual([]);
  expect(() => perpOrder(true, 50_000, { reduceOnly: true })).toThrow('no position');
  // 2 BTC at 10× need about 20,020 USDT of margin, twice what the account holds.
  expect(() => perpOrder(true, 2_000_000)).toThrow('Not enough free margin');
});

test('orders set margin aside for what they could open at most', () => {
  const { collateral } = exchange.trading;
  const margin = () => collateral.state(anna!).margin.toFixed();
  const sale = { kind: 'limit', price: 1_100_000 } as const;
  perpOrder(true, 100_000);
  // 0.1 BTC at 100,100 and 10×. One order would close it, a second one opens another position.
  const before = perpOrder(false, 100_000, sale);
  expect(margin()).toBe('1001');
  perpOrder(false, 100_000, sale);
  // 1,001 for the position plus 1,100 for the second sale, which is 0.1 BTC at 110,000 and 10×.
  expect(margin()).toBe('2101');

  // Of a pair only one order trades.
  const terms = { account: anna!, market: perp, mode: 'futures', isBuy: true } as const;
  const limit = { ...terms, kind: 'limit', amount: 100_000, price: 900_000 } as const;
  exchange.trading.placePair(limit, {
    ...terms,
    kind: 'stop_limit',
    amount: 100_000,
    activation: 1_200_000,
    price: 1_210_000,
  });
  // Of the pair the dearer order counts: 0.1 BTC at 121,000 needs 1,210, against 900 for the
  // other. Purchases and sales are added up: 1,001 + 1,100 + 1,210.
  expect(margin()).toBe('3311');
  exchange.trading.cancel(anna!, before.id);
  // With one sale left, which would merely close the position, the 1,100 is freed again.
  expect(margin()).toBe('2211');
});

test('in hedge mode a long and a short position stand side by side', () => {
  const { collateral } = exchange.trading;
  expect(() => perpOrder(true, 10_000, { positionSide: 'hedge_long' })).toThrow('position mode');
  collateral.settingsOf(anna!).mode = TradePositionMode.Hedge;
  perpOrder(true, 20_000, { positionSide: 'hedge_long' });
  perpOrder(false, 10_000, { positionSide: 'hedge_short' });
  // In hedge mode a sale on the long side can close that side but not turn it. Of the 90,000 just
  // 20,000 apply, and the short position stays as it was.
  perpOrder(false, 90_000, { positionSide: 'hedge_long' });
  expect(collateral.list(anna)).toMatchObject([{ amount: -10_000, side: 'hedge_short' }]);
  // Margin trading knows no hedge mode.
  place(anna, { mode: 'margin', kind: 'market', amount: 1000 });
  expect(collateral.list(anna).at(-1)).toMatchObject({ market: btc, side: 'one_way' });
});

test('a position’s guards come with its order, follow its size and leave with it', () => {
  const { markets, trading } = exchange;
  perpOrder(true, 100_000, { takeProfit: 1_100_000, stopLoss: 998_500 });
  const [position] = trading.collateral.list(anna);
  expect(trading.guards.of(position!)).toMatchObject([
    { tpsl: 'tp', left: 100_000, activation: 1_100_000 },
    { tpsl: 'sl', left: 100_000, activation: 998_500 },
  ]);
  // Selling 40,000 of the 100,000 shrinks both guards to the 60,000 that remain, so neither could
  // sell more than is held.
  perpOrder(false, 40_000);
  expect(trading.guards.of(position!).map(({ left }) => left)).toEqual([60_000, 60_000]);
  expect(() => trading.guards.set(position!, { takeProfit: 900_000, stopLoss: 0 })).toThrow(
    expect.objectContaining({ body: expect.objectContaining({ code: 105 }) }),
  );
  // A price of 0 removes that guard, so just the stop-loss is left when the position grows.
  trading.guards.set(position!, { takeProfit: 0, stopLoss: 998_000 });
  // What the position's own guard closes there anyway needs no second one.
  perpOrder(true, 10_000, { takeProfit: 1_100_000, stopLoss: 998_000 });
  // The stop-loss at the same price grows with the position to 70,000. The take-profit is new and
  // covers just the 10,000 of the order that brought it.
  expect(trading.guards.of(position!)).toMatchObject([
    { tpsl: 'sl', activation: 998_000, left: 70_000 },
    { tpsl: 'tp', activation: 1_100_000, left: 10_000 },
  ]);

  // The best bid level holds less than 11 BTC, so the deal reaches 99,800 and sets off the
  // stop-loss. The take-profit must vanish with the position.
  markets.floor(perp).trade({ price: 998_000, amount: 11_000_000, isBuy: false });
  expect(trading.collateral.list(anna)).toEqual([]);
  expect(trading.orders(anna!)).toEqual([]);
});

// The market stands at 1,001,000.
test.each<[string, boolean, Partial<OrderDraft>, number | undefined]>([
  ['a sale with the guards of a purchase', false, { takeProfit: 1_100_000 }, 105],
  ['a sale with a stop-loss below', false, { stopLoss: 900_000 }, 106],
  ['a stop-loss above the limit', true, { kind: 'limit', price: 900_000, stopLoss: 950_000 }, 106],
  [
    'a limit that is met at once',
    true,
    { kind: 'limit', price: 1_100_000, stopLoss: 1_050_000 },
    106,
  ],
  [
    'a take-profit above the limit',
    true,
    { kind: 'limit', price: 900_000, takeProfit: 950_000 },
    undefined,
  ],
  [
    'a stop-loss below the trigger',
    true,
    { kind: 'stop_market', activation: 1_100_000, stopLoss: 1_050_000 },
    undefined,
  ],
])('an order’s guards are held against its entry: %s', (_name, isBuy, draft, code) => {
  // The entry is the limit or trigger price for an order that waits, and the market's price for
  // one that trades at once. So a stop-loss of 95,000 is refused for a limit of 90,000, although
  // it lies below the market.
  const order = () => perpOrder(isBuy, 10_000, draft);
  // A code stands for a refusal, 105 for the take-profit and 106 for the stop-loss. Without one
  // the order must be accepted and still be waiting.
  if (code)
    expect(order).toThrow(expect.objectContaining({ body: expect.objectContaining({ code }) }));
  else expect(order().isFinished).toBe(false);
});

test('nobody moves the price at which their position is valued and guarded', () => {
  const { markets, trading } = exchange;
  const thin: Quote[] = [
    [1_001_000, 1000],
    [1_030_000, 50_000_000],
  ];
  markets.floor(perp).hold({ bids: [[999_000, 50_000_000]], asks: thin });
  // At 103,000 on average: this take-profit would sell at a loss, and this stop-loss at once.
  expect(() => perpOrder(true, 100_000, { takeProfit: 1_020_000 })).toThrow('wrong side');
  // 101,000 lies below the average paid but above the market's 100,100, so it would go off at
  // once. A guard has to fit both prices.
  expect(() => perpOrder(true, 100_000, { stopLoss: 1_010_000 })).toThrow('wrong side');

  const before = trading.collateral.state(anna!).equity;
  perpOrder(true, 100_000, { takeProfit: 1_040_000 });
  expect(trading.collateral.list(anna)).toHaveLength(1);
  // Valued at 100,100, a purchase at nearly 103,000 loses about 287 USDT, and the fee comes on
  // top. Had the order's own deals moved the mark, almost none of that loss would show.
  expect(trading.collateral.state(anna!).equity.lt(before.minus(250))).toBe(true);
  expect(markets.rate('BTC')).toBe('100100.00');
});

test('a position is closed by force at its liquidation price, not before', () => {
  const { markets, trading } = exchange;
  trading.collateral.settingsOf(anna!).leverage = 100;
  // 5 BTC at 100,100 leave some 9,725 USDT after the fee. That would be used up by a fall of about
  // 1,945 USDT per BTC, so the liquidation price must lie above 97,000.
  perpOrder(true, 5_000_000);
  const [position] = trading.collateral.list(anna);
  const price = trading.collateral.liquidationPrice(position!)!;
  expect(price).toBeGreaterThan(970_000);
  const floor = markets.floor(perp);
  const fall = (to: number) => {
    // The bid is deep enough to take the whole position at the new price, so a forced close can
    // finish in one go.
    floor.hold({ bids: [[to, 50_000_000]], asks: [[to + 10, 50_000_000]] });
    floor.trade({ price: to, amount: 1, isBuy: false });
  };
  // Five steps are half a USDT, so the two falls enclose the liquidation price tightly from both
  // sides.
  fall(price + 5);
  expect(trading.collateral.list(anna)).toHaveLength(1);
  fall(price - 5);
  expect(trading.collateral.list(anna)).toEqual([]);
  expect(trading.finished.at(-1)).toMatchObject({ isForced: true, filled: 5_000_000 });
});

// Of ETH, at 2,000 USDT.
test.each<[string, Record<string, string>, string, number]>([
  ['collateral in the same currency', { ETH: '1', USDT: '300' }, '0', 3],
  ['a debt beside a short position', { USDT: '3000' }, '1', -1],
  ['a debt larger than a long position', { USDT: '6000' }, '2', 1],
])('the liquidation price counts %s', (_name, collateral, debt, amount) => {
  const { accounts, ledger, markets, trading } = exchange;
  const account = accounts.create({ nickname: 'dora', email: 'dora@b.test' }, 0);
  for (const [ticker, sum] of Object.entries(collateral)) {
    ledger.credit(account, 'margin', ticker, sum, GIFT);
  }
  // The debt in ETH changes with the price just as the position does. In the last case a debt of 2
  // outweighs a long position of 1, so a rising price is what endangers the account.
  const owed = { available: new Decimal(0), borrowed: new Decimal(debt) };
  ledger.write(account, 'margin', 'ETH', owed, GIFT, 'borrow');
  markets.pricePin('ETH', '2000');
  const market = markets.find('ETH_PERP')!;
  const steps = Math.abs(amount) * 10 ** market.stockPrecision;
  const terms = { mode: 'futures', kind: 'market', isBuy: amount > 0 } as const;
  place(account, { ...terms, market, amount: steps });
  const [position] = trading.collateral.list(account);
  const ticks = 10 ** market.moneyPrecision;
  const price = trading.collateral.liquidationPrice(position!)! / ticks;
  // Moves the price by a share of the way from 2,000 to the liquidation price, whichever direction
  // that is. At 99% the position must still be there, and at 101% it must be gone.
  const heldAt = (share: number) => {
    markets.pricePin('ETH', String(2000 + (price - 2000) * share));
    markets.beat.emit();
    return trading.collateral.list(account).length;
  };
  expect([heldAt(0.99), heldAt(1.01)]).toEqual([1, 0]);
});

test('an order that waited while nobody looked was filled if the price came by', () => {
  jest.useFakeTimers({ now: Date.UTC(2026, 4, 14, 9, 41) });
  // Built after the clock is faked, so this exchange and its price history start from the fixed
  // moment. The one from `beforeEach` is not used here.
  const { demo, ledger, markets, trading } = exchangeMake(CREDENTIALS);
  const account = demo.main;
  const market = markets.find('SOL_USDT')!;
  const { history } = markets.floor(market);
  const started = Date.now() / 1000;
  const price = markets.floor(market).latest(1)[0]!.price;
  ledger.credit(account, 'spot', 'USDT', '100000', GIFT);
  const orders = [0.99, 0.97, 0.95, 0.93, 0.5].map((share) => {
    const terms = { market, mode: 'spot', kind: 'limit', isBuy: true } as const;
    const limit = Math.round(price * share);
    return trading.place({ account, ...terms, amount: 100_000, price: limit });
  });
  jest.advanceTimersByTime(5 * 86_400_000);
  // The five days are caught up in a single step, so orders must be judged by the lowest price on
  // the way and not by the last one.
  markets.floor(market).advance();
  const { low } = history.range(started, Date.now() / 1000)!;
  const isReached = orders.map((order) => order.price >= low);
  // Both outcomes have to occur, or the next comparison would prove little: the limits run from 1%
  // to 50% below the starting price.
  expect(new Set(isReached).size).toBe(2);
  expect(orders.map(({ isFinished }) => isFinished)).toEqual(isReached);
});

test('futures positions are funded once a period and at its end, also when it passed unseen', () => {
  const { clock, ledger, markets, trading } = exchange;
  perpOrder(true, 100_000);
  const entries = () => ledger.entries(anna!).filter(({ type }) => type === 'funding');
  markets.beat.emit();
  expect(entries()).toEqual([]);
  // Read before the clock moves, because the payment at the end of the period uses the rate that
  // applied during it.
  const rate = new Decimal(markets.fundingRate(perp));
  clock.offsetSet(FUNDING_PERIOD * 1000);
  markets.beat.emit();
  // A second beat at the same time must not charge the position again.
  markets.beat.emit();
  const value = trading.collateral.money(perp, trading.collateral.mark(perp), 100_000);
  // The long side pays a positive rate, hence the negated product of the position's value and the
  // rate.
  expect(entries().map(({ amount }) => amount.toFixed())).toEqual([
    value.times(rate).neg().toFixed(),
  ]);
  // The offset replaces the earlier one, so two more periods end between these beats. Each gets
  // its own entry, dated at the period's end and not at the moment it was noticed.
  clock.offsetSet(3 * FUNDING_PERIOD * 1000);
  markets.beat.emit();
  expect(entries().map(({ at }) => at % (FUNDING_PERIOD * 1000))).toEqual([0, 0, 0]);
});

test('closing a position passes over the orders that its holder has in the book', () => {
  perpOrder(true, 100_000);
  const waiting = perpOrder(true, 100_000, { kind: 'limit', price: 1_000_000 });
  const closing = perpOrder(false, 100_000, { reduceOnly: true });
  // Anna's own bid at 100,000 is the best in the book, and meeting it would have given 10,000
  // USDT. The 9,990 show a sale to the next bid at 99,900, while her waiting order remains
  // untouched.
  expect(closing.filledMoney.toFixed()).toBe('9990');
  expect(exchange.trading.collateral.list(anna!)).toEqual([]);
  expect(waiting).toMatchObject({ filled: 0, isFinished: false });
});
