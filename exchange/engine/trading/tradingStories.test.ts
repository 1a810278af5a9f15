/** @jest-environment node */

import { TradePositionMode } from '#/features/trade/core/position/TradePositionMode';
import type { TradePositionSide } from '#/features/trade/core/position/TradePositionSide';
import type { Account } from '../accounts';
import { Decimal } from '../decimal';
import { exchangeMake } from '../Exchange';
import { unitsDecimal } from '../market/units';
import type { Market } from '../markets';
import type { Execution, Order, OrderDraft } from './Order';

/**
 * Random stories of a trader, held against a simple model of the rules: as many as fit into a second
 * or two. `STORIES=5000` plays so many, `STORY=<seed>` one again.
 */
const COUNT = Number(process.env.STORIES ?? (process.env.STORY ? 1 : Number.POSITIVE_INFINITY));
/**
 * With STORIES set the clock doesn't count and just the number of stories ends the run; otherwise
 * no new story starts once 1500 ms have passed.
 */
const PATIENCE = process.env.STORIES ? Number.POSITIVE_INFINITY : 1500;
const FIRST = Number(process.env.STORY ?? Math.floor(Math.random() * 1e9));
const STEPS = 25;
/**
 * Far more than a story can trade, since one order has at most 9000, so offers of this size don't
 * run out.
 */
const DEEP = 1e9;

/** What happens, and the chances that decide about its details. */
type Step = [act: keyof typeof ACTS, ...chances: number[]];

/**
 * A guard of the model. It has no link to its order: the two belong together because they stand at
 * the same index, here in `Model.guards` and there in `guardsOf`. Whatever adds or removes guards
 * must keep both lists in the same order.
 */
type Guard = {
  kind: 'tp' | 'sl';
  price: number;
  size: number;
  /** Follows the size of the position. */
  isWhole: boolean;
  /** The number of the order with which a trader has set it. */
  id?: number;
  /** The same for guards that came together. */
  pair: object;
};

/**
 * All stories share this exchange and its books. Each has an account of its own, and `play` has to
 * leave no orders or positions of it behind for the next one.
 */
const exchange = exchangeMake({ email: 'a@b.test', password: 'Secret-1' });
const { accounts, ledger, markets, trading } = exchange;
const perp = markets.find('BTC_PERP')!;
const spot = markets.find('BTC_USDT')!;
const SPOT_PRICE = 10_000_000;
const MONEY = new Decimal(10_000_000);

/**
 * The same seed gives the same numbers, which is what makes a story repeatable. The result is at
 * least 0 and less than 1, so that `Math.floor(chance * length)` stays within a list.
 */
function random(seed: number): () => number {
  let state = seed;
  return () => {
    state = (state + 0x6d2b79f5) | 0;
    let t = Math.imul(state ^ (state >>> 15), 1 | state);
    t = (t + Math.imul(t ^ (t >>> 7), 61 | t)) ^ t;
    return ((t ^ (t >>> 14)) >>> 0) / 2 ** 32;
  };
}

/**
 * A step carries eight chances whether its act needs them or not. So `shorten` can take a step out
 * and the others still do what they did. The acts are picked by their index in ACTS: adding or
 * moving one there changes what a seed plays.
 */
function storyMake(seed: number): Step[] {
  const chance = random(seed);
  const acts = Object.keys(ACTS) as (keyof typeof ACTS)[];
  return Array.from({ length: STEPS }, () => [
    acts[Math.floor(chance() * acts.length)]!,
    ...Array.from({ length: 8 }, chance),
  ]);
}

/** The rules, told by deals alone: what a position holds and which guards it must have. */
class Model {
  /**
   * Above zero for a long position, below zero for a short one.
   */
  held = 0;
  guards: Guard[] = [];
  /** What was paid for the position and won so far, in USDT. */
  money = new Decimal(0);
  /**
   * Filled while deals come in and read by `sideCheck` after the step.
   */
  faults: string[] = [];

  /**
   * Takes one deal in the order that the rules need: the guard that fired and its partner shrink,
   * then the position changes, then guards of a position that is gone are dropped, then the
   * order's own guards join, and last the sizes are fitted to what is held.
   */
  dealt({ amount, fee, order, price }: Execution): void {
    const change = order.isBuy ? amount : -amount;
    // The part that works against the position. Selling 5000 with 3000 held closes 3000; the other
    // 2000 open a short position, and `brought` gets just those.
    const closed = this.held * change < 0 ? Math.min(amount, Math.abs(this.held)) : 0;
    if (order.reduceOnly && closed < amount) this.faults.push('an order that reduces has opened');
    this.money = this.money.minus(trading.collateral.money(perp, price, change)).minus(fee);
    // For an order that is no guard the index is -1, which gives undefined, and then no partner is
    // found below either.
    const guard = this.guards[guardsOf(order, order.positionSide).indexOf(order)];
    if (order.tpsl && guard?.price !== order.activation)
      this.faults.push(`a ${order.tpsl} has fired that nobody had set`);
    const other = this.guards.find((each) => each !== guard && each.pair === guard?.pair);
    // What is left for the pair, by the larger of its two sizes and taken before the guard itself
    // shrinks. If 1000 of a guard of 3000 are dealt, a partner of 3000 goes down to 2000, but one
    // that was edited to 1000 keeps its 1000.
    const part = Math.max(guard?.size ?? 0, other?.size ?? 0) - amount;
    if (guard) guard.size -= amount;
    if (other) other.size = Math.min(other.size, part);
    const before = Math.sign(this.held);
    this.held += change;
    // The position has closed, turned or just begun, so older guards have nothing left to protect.
    // This has to come before `brought`, whose guards belong to the new position.
    if (Math.sign(this.held) !== before) this.guards = [];
    if (closed < amount) this.brought(order, amount - closed);
    // Whole guards grow and shrink with the position, the others can just shrink. When 5000 held
    // become 3000, a part of 4000 is cut to 3000 and a part of 2000 stays.
    for (const each of this.guards) {
      const most = Math.abs(this.held);
      each.size = each.isWhole ? most : Math.min(each.size, most);
    }
    this.guards = this.guards.filter(({ size }) => size > 0);
  }

  /**
   * Adds the guards that an order carries for the size it has opened. One is left out if a whole
   * guard of its kind has the same price already or was set after the order was placed, which the
   * higher number tells: a guard of 1015 beats what order 1010 brings when it fills later.
   */
  private brought(order: Order, size: number): void {
    const wanted = guardPrices(order).filter(
      ([kind, price]) =>
        !this.guards.some(
          (each) =>
            each.isWhole && each.kind === kind && (each.price === price || each.id! > order.id),
        ),
    );
    const pairs = this.guards.map(({ pair }) => this.guards.filter((each) => each.pair === pair));
    // A pair with the same kinds and prices grows instead of getting a twin, provided that its own
    // two sizes are equal. 2000 and 2000 become 5000 each when 3000 more come in; 2000 and 1000
    // stay, and a new pair is added. Comparing by index works because `guardPrices` puts "tp"
    // first.
    const alike = pairs.find(
      (pair) =>
        pair.length === wanted.length &&
        pair.every(
          ({ kind, price, size: own }, index) =>
            String([kind, price]) === String(wanted[index]) && own === pair[0]!.size,
        ),
    );
    if (alike) for (const each of alike) each.size += size;
    else this.add(wanted, { isWhole: false, size });
  }

  at(kind: Guard['kind'], price: number): Guard[] {
    return this.guards.filter((each) => each.kind === kind && each.price === price);
  }

  /** Whether all of the position is closed at a guard's price. */
  isShownAsWhole({ kind, price }: Guard): boolean {
    // Several parts at one price count together: 2000 and 3000 close all of a position of 5000,
    // and then both are shown as whole.
    const together = this.at(kind, price).reduce((total, { size }) => total + size, 0);
    return together >= Math.abs(this.held);
  }

  add(prices: [Guard['kind'], number][], terms: Omit<Guard, 'kind' | 'pair' | 'price'>): void {
    // Pairs are told apart by the identity of this object. A guard that comes alone gets one too,
    // and so has no partner.
    const pair = {};
    this.guards.push(...prices.map(([kind, price]) => ({ ...terms, kind, pair, price })));
  }
}

function guardPrices({ stopLoss, takeProfit }: Pick<OrderDraft, 'stopLoss' | 'takeProfit'>) {
  const all: [Guard['kind'], number | undefined][] = [
    ['tp', takeProfit],
    ['sl', stopLoss],
  ];
  // A price of 0 means no guard, like one that is missing.
  return all.filter((each): each is [Guard['kind'], number] => !!each[1]);
}

/** A position and its model; a hedging trader has two. */
type Side = { side: TradePositionSide; model: Model };
type Scene = { account: Account; sides: Side[]; price: number };

/**
 * Gives undefined for an empty list, which callers have to expect.
 */
const pick = <T>(list: readonly T[], chance: number) => list[Math.floor(chance * list.length)];
/**
 * Thousands from 1000 to 9000; a chance of 0.5 gives 5000.
 */
const steps = (chance: number) => 1000 * (1 + Math.floor(chance * 9));

/** The makers' offers around a price; thin ones end soon. */
function quote(market: Market, price: number, depth = DEEP): void {
  markets.floor(market).hold({
    bids: [
      [price - 1, depth],
      [price - 50, depth],
    ],
    asks: [
      [price + 1, depth],
      [price + 50, depth],
    ],
  });
}

/** Strangers take all that stands in the way to a price, which then is the market's. */
function move(scene: Scene, price: number, depth?: number): void {
  const floor = markets.floor(perp);
  const isBuy = price > scene.price;
  // Without the makers' offers, the big trade that follows meets what traders have in the book up
  // to the price.
  floor.hold({ bids: [], asks: [] });
  floor.trade({ price, amount: DEEP, isBuy });
  quote(perp, price, depth);
  scene.price = price;
  floor.trade({ price: isBuy ? price + 1 : price - 1, amount: 1, isBuy });
}

function draftMake(scene: Scene, chances: number[]): OrderDraft {
  const [a, b, c, d, e, f, g] = chances as [number, number, number, number, number, number, number];
  const isBuy = a < 0.5;
  const kind = pick(['market', 'limit', 'stop_market', 'stop_limit'] as const, b)!;
  // From 1 to 5 percent away. Limit orders go to the better side and stop orders to the worse one,
  // so that both have to wait. At a price of 1000000 and a chance of 0.5, a limit order buys at
  // 970000 and a stop order at 1030000.
  const away =
    Math.round(scene.price * (0.01 + c * 0.04)) * (isBuy === (kind === 'limit') ? -1 : 1);
  const entry = kind === 'market' ? scene.price : scene.price + away;
  const gain = Math.round(scene.price * (0.005 + e * 0.05)) * (isBuy ? 1 : -1);
  // With two sides, buys open the long one and sells the short one. With a single side there is no
  // second entry, and sells fall back to the first.
  const { model, side: positionSide } = scene.sides[isBuy ? 0 : 1] ?? scene.sides[0]!;
  // People like to guard all parts of a position at one price.
  const priceOf = (kind: Guard['kind'], price: number) =>
    (g < 0.5 && model.guards.find((each) => each.kind === kind)?.price) || price;
  // Up to 0.3, `f` gives just a take profit, from 0.6 just a stop loss, and between them both.
  return {
    ...{ account: scene.account, market: perp, mode: 'futures', isBuy, kind, positionSide },
    amount: steps(d),
    price: kind.endsWith('limit') ? entry : 0,
    activation: kind.startsWith('stop') ? entry : 0,
    takeProfit: f < 0.6 ? priceOf('tp', entry + gain) : 0,
    stopLoss: f > 0.3 ? priceOf('sl', entry - gain) : 0,
  };
}

/** Whether the market has reached an order's trigger; for want of offers it may still wait. */
function isDue({ activation, isRising }: Order): boolean {
  const mark = trading.collateral.mark(perp);
  return isRising ? mark >= activation : mark <= activation;
}

const waiting = ({ account }: Pick<Scene, 'account'>) => trading.orders(account, perp);
/**
 * The oldest first, as `Model.guards` has them. `dealt`, `edit` and `cancel` find a guard's model
 * by its index here.
 */
const guardsOf = (scene: Pick<Scene, 'account'>, side: TradePositionSide) =>
  waiting(scene).filter(({ positionSide, tpsl }) => tpsl && positionSide === side);

/** Each gives what the exchange was asked for, and takes what it may refuse. */
const ACTS = {
  // The model learns nothing of the order itself. It hears of it through `dealt` once something is
  // traded.
  place(scene: Scene, chances: number[]) {
    trading.place(draftMake(scene, chances));
  },
  /** Never trades more than the confirmation says: the position, if that is smaller. */
  reduce(scene: Scene, chances: number[]) {
    // The eighth chance, since `draftMake` uses the first seven.
    const { model, side } = pick(scene.sides, chances[7]!)!;
    const drawn = draftMake(scene, chances);
    const draft = { ...drawn, isBuy: model.held < 0, positionSide: side, reduceOnly: true };
    if (draft.kind !== 'market' || model.held === 0) return;
    const shown = Math.min(draft.amount, Math.abs(model.held));
    const order = trading.place({ ...draft, stopLoss: 0, takeProfit: 0 });
    if (order.amount !== shown) model.faults.push(`${order.amount} instead of ${shown} to reduce`);
  },
  /** Strangers fill a part of the order that stands nearest to the price. */
  fill(scene: Scene, [a, b, c]: number[]) {
    const isBuy = a! < 0.5;
    const [order] = waiting(scene)
      .filter((each) => each.isActivated && each.isBuy === isBuy)
      .sort((one, other) => (isBuy ? other.price - one.price : one.price - other.price));
    if (!order) return;
    const floor = markets.floor(perp);
    floor.hold({ bids: [], asks: [] });
    floor.trade({ price: order.price, amount: Math.ceil(order.left * b!), isBuy: !isBuy });
    // The rest of it may stand first in the book.
    scene.price = order.price + (isBuy ? 1 : -1) * (c! < 0.5 ? 1 : 2);
    // After a buy order at 970000 the new price is 970001 or 970002. The makers then bid 970000,
    // the same as the order, or 970001, ahead of it.
    quote(perp, scene.price);
    floor.trade({ price: scene.price + (isBuy ? 1 : -1), amount: 1, isBuy });
  },
  move(scene: Scene, [a, b]: number[]) {
    // Up to 7 percent either way. In a fifth of the moves the two levels of a side hold 3000
    // together, too few for larger orders.
    move(scene, Math.round(scene.price * (0.93 + a! * 0.14)), b! < 0.2 ? 1500 : DEEP);
  },
  guard({ account, price, sides }: Scene, [a, b, c]: number[]) {
    const { model, side } = pick(sides, c!)!;
    const position = trading.collateral.find({ account, market: perp, positionSide: side });
    if (!position) return;
    const gain = Math.round(price * (0.005 + a! * 0.05)) * Math.sign(position.amount);
    const guards = {
      takeProfit: b! < 0.7 ? price + gain : 0,
      stopLoss: b! > 0.3 ? price - gain : 0,
    };
    // The exchange goes first: if it refuses, the error skips the rest and the model stays as it
    // was. `edit` and `cancel` keep to the same order.
    trading.guards.set(position, guards);
    const prices = guardPrices(guards);
    // New guards for the position replace those shown as whole and any at the same price. Other
    // parts stay, and stand before the new ones.
    const stays = model.guards.filter(
      (each) =>
        !model.isShownAsWhole(each) &&
        !prices.some(([kind, at]) => kind === each.kind && at === each.price),
    );
    model.guards = stays;
    const id = guardsOf({ account }, side).at(-1)?.id;
    model.add(prices, { id, isWhole: true, size: Math.abs(model.held) });
  },
  edit(scene: Scene, [a, b, c, d]: number[]) {
    const { account, price, sides } = scene;
    const { model, side } = pick(sides, d!)!;
    const guards = guardsOf(scene, side);
    const order = pick(guards, a!);
    // A guard that is due but waits for offers could trade during `modify`, which has the prices
    // looked at again. The fault for an edit that trades would then mean nothing.
    if (!order || guards.some(isDue)) return;
    const guard = model.guards[guards.indexOf(order)]!;
    const deals = trading.executions.length;
    const activation = b! < 0.5 ? Math.round(price * (0.9 + c! * 0.2)) : order.activation;
    const left = b! > 0.3 ? Math.min(steps(c!), Math.abs(model.held)) : order.left;
    // The amount of an order includes what is filled: with 1000 filled and 3000 wanted, 4000 must
    // be asked for.
    const amount = order.filled + left;
    trading.modify(account, order.id, { activation, amount });
    if (trading.executions.length > deals) model.faults.push('an edit has traded at once');
    // A guard whose size was changed by hand no longer follows the position.
    if (left !== guard.size) guard.isWhole = false;
    Object.assign(guard, { price: activation, size: left });
  },
  cancel(scene: Scene, [a]: number[]) {
    const { account, sides } = scene;
    const order = pick(waiting(scene), a!);
    if (!order) return;
    const { model, side } = sides.find((each) => each.side === order.positionSide)!;
    // Must be looked up before the order is cancelled, as it isn't in the list afterwards.
    const guard = model.guards[guardsOf(scene, side).indexOf(order)];
    trading.cancel(account, order.id);
    if (guard) model.guards = model.guards.filter(({ pair }) => pair !== guard.pair);
  },
  /** A limit order, or one with a stop order of which the first that fires ends the other. */
  spot({ account }: Scene, [a, b, c, d, e]: number[]) {
    const isBuy = a! < 0.5;
    const away = (chance: number) => Math.round(SPOT_PRICE * (0.01 + chance * 0.05));
    const better = SPOT_PRICE + (isBuy ? -away(b!) : away(b!));
    const worse = SPOT_PRICE + (isBuy ? away(c!) : -away(c!));
    const terms = { account, market: spot, mode: 'spot', isBuy, amount: steps(d!) } as const;
    const limit = { ...terms, kind: 'limit', price: better } as const;
    if (e! < 0.3) trading.place(limit);
    else {
      // The limit lies 5000 beyond the trigger, which makes the stop order the dearer one of a
      // pair that buys.
      const price = worse + (isBuy ? 5000 : -5000);
      trading.placePair(limit, { ...terms, kind: 'stop_limit', price, activation: worse });
    }
  },
  /** The spot price goes to an order and comes back; strangers trade some steps there. */
  spotVisit({ account }: Scene, [a, b]: number[]) {
    const order = pick(trading.orders(account, spot), a!);
    if (!order) return;
    const floor = markets.floor(spot);
    const price = order.isActivated ? order.price : order.activation;
    const isBuy = price > SPOT_PRICE;
    // One offer at the price gives the strangers something to take even where the trader's order
    // is a stop that isn't in the book.
    floor.hold({ bids: isBuy ? [] : [[price, 1]], asks: isBuy ? [[price, 1]] : [] });
    floor.trade({ price, amount: steps(b!), isBuy });
    quote(spot, SPOT_PRICE);
    floor.trade({ price: SPOT_PRICE, amount: 1, isBuy });
  },
  spotCancel({ account }: Scene, [a]: number[]) {
    const order = pick(trading.orders(account, spot), a!);
    if (order) trading.cancel(account, order.id);
  },
};

/** What spot orders may still cost: of a pair only the dearer one. */
function spotNeed(account: Account, isBuy: boolean): Decimal {
  const costOf = ({ left, price }: Order) =>
    isBuy ? trading.collateral.money(spot, price, left) : unitsDecimal(left, spot.stockPrecision);
  const orders = trading.orders(account, spot).filter((order) => order.isBuy === isBuy);
  const costs = orders.map((order) => {
    if (!order.pair) return costOf(order);
    const { stopLoss, takeProfit } = order.pair;
    // Both orders of a pair are in the list, so the stop order counts as 0 and the other one
    // stands for both. Buying at 9700000 or at 10305000 freezes the money for 10305000.
    return order === stopLoss ? 0 : Decimal.max(costOf(stopLoss), costOf(takeProfit));
  });
  return Decimal.sum(0, ...costs);
}

/** What is wrong with a position after a step. */
function sideCheck(account: Account, { model, side }: Side): string | undefined {
  if (model.faults.length > 0) return model.faults.join(', ');
  const position = trading.collateral.find({ account, market: perp, positionSide: side });
  if ((position?.amount ?? 0) !== model.held) return 'the position isn’t what was traded';

  const guards = guardsOf({ account }, side);
  const there = guards.map(
    ({ activation, left, tpsl, tpslScope }) => `${tpslScope} ${tpsl} ${left} at ${activation}`,
  );
  const wanted = model.guards.map((each) => {
    const scope = model.isShownAsWhole(each) ? 'position' : 'partial';
    return `${scope} ${each.kind} ${each.size} at ${each.price}`;
  });
  // Order counts as well as content, since the model finds its guards by index.
  if (String(there) !== String(wanted)) return `guards: [${there}] instead of [${wanted}]`;
  const book = markets.floor(perp).book.side(model.held > 0);
  const late = guards.find(isDue);
  // Orders made by `Trading` have an `onFill`, the makers' offers have none. A guard is late if
  // strangers offer something, not if there are just traders' orders.
  const isOffered = book.levels().some((at) => book.queue(at).some(({ onFill }) => !onFill));
  if (late && isOffered) return 'a guard hasn’t fired';
  for (const { left, positionSide, reduceOnly } of waiting({ account })) {
    if (reduceOnly && positionSide === side && left > Math.abs(model.held)) {
      return 'more to reduce than is held';
    }
  }
  return undefined;
}

/** Whether a trader buys above the price at which they sell themselves. */
function isCrossed(account: Account, market: Market): boolean {
  const prices = (isBuy: boolean) =>
    trading
      .orders(account, market)
      .filter((order) => order.isActivated && !order.tpsl && order.isBuy === isBuy)
      .map(({ price }) => price);
  // Without orders on one side this compares with an infinite number, and the result is false.
  // Equal prices count as crossed.
  return Math.max(...prices(true)) >= Math.min(...prices(false));
}

/** What is wrong after a step. */
function check({ account, sides }: Scene): string | undefined {
  for (const side of sides) {
    const fault = sideCheck(account, side);
    if (fault) return fault;
  }
  if ([perp, spot].some((market) => isCrossed(account, market))) return 'the book is crossed';
  for (const isBuy of [true, false]) {
    const { frozen } = ledger.holding(account, 'spot', isBuy ? spot.money : spot.stock);
    const need = spotNeed(account, isBuy);
    if (!frozen.eq(need)) return `${frozen.toFixed()} are frozen instead of ${need.toFixed()}`;
  }

  const { available, borrowed, frozen } = ledger.holding(account, 'margin', 'USDT');
  const paid = Decimal.sum(0, ...sides.map(({ model }) => model.money));
  const costs = trading.collateral
    .list(account)
    .map(({ amount, cost }) => cost.times(Math.sign(amount)));
  // The balance may differ from the start by what deals have paid and won, plus the cost of open
  // positions. Buying for 1000 with a fee of 1 makes the model's money -1001, the balance falls by
  // 1 and the cost is 1000: -1 + 1001 - 1000 = 0.
  const off = available
    .plus(frozen)
    .minus(borrowed)
    .minus(MONEY)
    .minus(paid)
    .minus(Decimal.sum(0, ...costs));
  return off.abs().gt('0.00001') ? `the ledger is off by ${off.toFixed()}` : undefined;
}

let players = 0;

function play(story: Step[], isHedge: boolean): string | undefined {
  players += 1;
  const account = accounts.create({ nickname: `p${players}`, email: `p${players}@b.test` }, 0);
  ledger.credit(account, 'margin', 'USDT', MONEY, { kind: 'gift', id: players });
  ledger.credit(account, 'spot', 'USDT', MONEY, { kind: 'gift', id: players });
  ledger.credit(account, 'spot', 'BTC', 1000, { kind: 'gift', id: players });
  const names = isHedge ? (['hedge_long', 'hedge_short'] as const) : (['one_way'] as const);
  if (isHedge) trading.collateral.settingsOf(account).mode = TradePositionMode.Hedge;
  const sides = names.map((side) => ({ side, model: new Model() }));
  const scene: Scene = { account, sides, price: 1_000_000 };
  let lastDeal = 0;
  const stop = trading.executed.listen((execution) => {
    const { account: owner, market, positionSide } = execution.order;
    if (owner !== account || market !== perp) return;
    const { model } = sides.find(({ side }) => side === positionSide)!;
    // A deal between two orders of the same account would be told twice in a row with one number.
    if (execution.dealId === lastDeal) model.faults.push('the trader has traded with themselves');
    lastDeal = execution.dealId;
    model.dealt(execution);
  });
  try {
    move(scene, 1_000_000);
    quote(spot, SPOT_PRICE);
    markets.floor(spot).trade({ price: SPOT_PRICE + 1, amount: 1, isBuy: true });
    for (const [index, [act, ...chances]] of story.entries()) {
      try {
        ACTS[act](scene, chances);
      } catch (error) {
        // The exchange may refuse an order, and then nothing has changed.
        if (!(error instanceof Error && 'body' in error)) throw error;
      }
      // Runs after a refused step too, which shows that the refusal has left everything as it was.
      const fault = check(scene);
      if (fault) return `step ${index + 1}: ${fault}`;
    }
    return undefined;
  } finally {
    // First of all, so that the deals of clearing up don't reach the model; its `held` still has
    // to tell what to close.
    stop();
    trading.cancelAll(account);
    // The last move may have left thin offers, and the market orders below must find enough to
    // close the positions.
    quote(perp, scene.price);
    const rest = { account, market: perp, mode: 'futures', kind: 'market' } as const;
    for (const { model, side } of sides) {
      const terms = { ...rest, positionSide: side, reduceOnly: true };
      const { held } = model;
      if (held) trading.place({ ...terms, isBuy: held < 0, amount: Math.abs(held) });
    }
  }
}

/** Leaves out every step without which the story still fails. */
function shorten(story: Step[], isHedge: boolean): Step[] {
  // After a step is left out, the search begins again with the shorter story, because steps that
  // mattered before may not matter now. It ends when no single step can go. A story counts as
  // failing whatever its fault is.
  for (let index = story.length - 1; index >= 0; index -= 1) {
    const shorter = story.toSpliced(index, 1);
    if (play(shorter, isHedge)) return shorten(shorter, isHedge);
  }
  return story;
}

test('whatever a trader does, positions, guards and the ledger are what the rules say', () => {
  const end = performance.now() + PATIENCE;
  for (let seed = FIRST; seed < FIRST + COUNT && performance.now() < end; seed += 1) {
    const story = storyMake(seed);
    // Depends on the seed alone, so that playing a seed again gives the same kind of trader.
    const isHedge = seed % 2 === 0;
    if (play(story, isHedge)) {
      const shortest = shorten(story, isHedge);
      // Rounded chances are for reading; the seed is what repeats the story exactly.
      const told = shortest.map(([act, ...chances]) =>
        [act, ...chances.map((chance) => chance.toFixed(2))].join(' '),
      );
      throw new Error([`STORY=${seed}`, ...told, play(shortest, isHedge)].join('\n'));
    }
  }
});
