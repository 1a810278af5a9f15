import { TradePositionMode } from '#/features/trade/core/position/TradePositionMode';
import type { TradePositionSide } from '#/features/trade/core/position/TradePositionSide';
import type { Account } from '../accounts';
import type { Clock } from '../clock';
import { Decimal } from '../decimal';
import type { Ledger } from '../ledger';
import { unitsDecimal } from '../market/units';
import type { Market, Markets } from '../markets';
import { Signal } from '../signal';
import { Brackets } from './Brackets';
import { collateralCounted } from './collateralWeights';
import { type Fees, feesOf } from './fees';
import type { Order, OrderDraft } from './Order';

const COLLATERAL_TICKER = 'USDT';
const DECIMALS = 8;
const DEFAULT_LEVERAGE = 10;
const ZERO = new Decimal(0);
const FACTOR_STEPS = 20;
const FACTOR_DECIMALS = 12;

/** The share of a debt that the user's own money must cover before more can be done with it. */
export const DEBT_MARGIN = new Decimal('0.25');
/** The share of a debt at which that cover is too thin, and the collateral is sold. */
export const DEBT_MAINTENANCE = new Decimal('0.1');

/** An open position on a margin or futures market. */
export type Position = {
  id: number;
  account: Account;
  market: Market;
  side: TradePositionSide;
  /** Steps; below zero for a short position. */
  amount: number;
  /** What it was worth when it was opened. */
  cost: Decimal;
  /** The most margin that it ever kept busy. */
  marginMost: Decimal;
  openedAt: number;
  closedAt: number | null;
  /** The deals that made it what it is, and what its holder paid or got for funding. */
  changes: PositionDeal[];
  fundings: FundingPayment[];
};

type PositionDeal = {
  at: number;
  /** Steps that came; below zero when the position moved towards the short side. */
  amount: number;
  price: number;
  fee: Decimal;
  /** Of the part that it closed, before the fee. */
  profit: Decimal | null;
  isForced: boolean;
};

type FundingPayment = {
  at: number;
  rate: string;
  /** What the position was worth. */
  value: Decimal;
  /** Below zero when the holder paid. */
  payment: Decimal;
};

/** What every order says that closes a position or a part of it. */
export function closingTerms({ account, market, side, amount }: Position) {
  return {
    account,
    market,
    mode: market.kind === 'spot' ? 'margin' : 'futures',
    isBuy: amount < 0,
    positionSide: side,
    reduceOnly: true,
  } as const;
}

type PositionChange = {
  type: 'open' | 'change' | 'close';
  position: Position;
};

type Settings = {
  leverage: number;
  mode: TradePositionMode;
};

/** How an account's collateral stands, in USDT. */
type MarginState = {
  /** Own money, by its weights, with the open profit and loss. */
  equity: Decimal;
  /** In use for debts, positions and orders that would open some. */
  margin: Decimal;
  free: Decimal;
  /** What the positions and the debts are worth. */
  notional: Decimal;
  /** Below this much equity, positions and loans are closed by force. */
  maintenance: Decimal;
};

/** The positions of all accounts and the money behind them. */
export class Collateral {
  readonly changed = new Signal<PositionChange>();
  /** The product that charges for loans puts its figure here. */
  fundingOwed: (account: Account, ticker: string) => Decimal = () => ZERO;
  /** The latest last. */
  readonly closed: Position[] = [];
  private readonly positions = new Set<Position>();
  private readonly settings = new Map<Account, Settings>();
  private lastId = 0;

  constructor(
    private readonly ledger: Ledger,
    private readonly markets: Markets,
    private readonly clock: Clock,
    /** Open collateral orders of an account. */
    private readonly ordersOf: (account: Account) => Order[],
  ) {}

  list(account?: Account): Position[] {
    const all = [...this.positions];
    return account ? all.filter((position) => position.account === account) : all;
  }

  find({ account, market, positionSide }: PositionOwner): Position | undefined {
    return this.list(account).find((each) => each.market === market && each.side === positionSide);
  }

  settingsOf(account: Account): Settings {
    const settings = this.settings.get(account) ?? {
      leverage: DEFAULT_LEVERAGE,
      mode: TradePositionMode.OneWay,
    };
    this.settings.set(account, settings);
    return settings;
  }

  leverage(account: Account, market: Market): number {
    return Math.min(this.settingsOf(account).leverage, market.maxLeverage);
  }

  /** The steps of an order that would only make a position smaller. */
  closable(order: Pick<OrderDraft, 'account' | 'market' | 'isBuy'> & PositionOwner): number {
    const amount = this.find(order)?.amount ?? 0;
    return order.isBuy ? Math.max(0, -amount) : Math.max(0, amount);
  }

  /** The same less what orders that were placed before would close. */
  closableLeft(order: Parameters<Collateral['closable']>[0] & Partial<Order>): number {
    const { account, market, isBuy, pair, positionSide, id = Number.POSITIVE_INFINITY } = order;
    const closable = this.closable(order);
    if (closable === 0) return 0;
    const taken = this.ordersOf(account)
      .filter(
        (each) =>
          each.id < id &&
          each.market === market &&
          each.isBuy === isBuy &&
          each.positionSide === positionSide &&
          !each.reduceOnly &&
          // Of a pair only one order trades.
          !(each.pair && (each.pair === pair || each.pair.stopLoss === each)),
      )
      .reduce((total, { left }) => total + left, 0);
    return Math.max(0, closable - taken);
  }

  /** Books a deal on the position. Gives the profit of the part that it closed, if it did. */
  trade(order: Order, price: number, amount: number, fee: Decimal): Decimal | null {
    const closing = Math.min(amount, this.closable(order));
    if (closing === 0 || closing === amount) return this.book(order, price, amount, fee);
    // One position ends here and another begins.
    const closingFee = fee.times(closing).div(amount).toDecimalPlaces(DECIMALS);
    const profit = this.book(order, price, closing, closingFee);
    this.book(order, price, amount - closing, fee.minus(closingFee));
    return profit;
  }

  /** A deal that only closes, or only opens. */
  private book(order: Order, price: number, amount: number, fee: Decimal): Decimal | null {
    const { market, isBuy, isForced = false } = order;
    const at = this.clock.now();
    const old = this.find(order);
    const position = old ?? this.make(order);
    const change = isBuy ? amount : -amount;
    const value = this.money(market, price, amount);
    let profit: Decimal | null = null;
    if (position.amount * change < 0) {
      const entry = position.cost.times(amount).div(Math.abs(position.amount));
      const gain = isBuy ? entry.minus(value) : value.minus(entry);
      profit = gain.toDecimalPlaces(DECIMALS);
      position.cost = position.cost.minus(entry);
    } else {
      position.cost = position.cost.plus(value);
      position.marginMost = Decimal.max(position.marginMost, this.margin(position));
    }
    position.amount += change;
    position.changes.push({ at, amount: change, price, fee, profit, isForced });
    this.pay(position, (profit ?? ZERO).minus(fee), 'trade');
    const isClosed = position.amount === 0;
    if (isClosed) {
      position.closedAt = at;
      this.positions.delete(position);
      this.closed.push(position);
    } else {
      this.positions.add(position);
    }
    this.changed.emit({ type: isClosed ? 'close' : old ? 'change' : 'open', position });
    return profit;
  }

  /** The value of an amount at a price. */
  money(market: Market, price: number, amount: number): Decimal {
    return unitsDecimal(price, market.moneyPrecision).times(
      unitsDecimal(amount, market.stockPrecision),
    );
  }

  /** The price at which positions are valued, and at which stop orders go off. */
  mark(market: Market): number {
    return this.markets.floor(market).mark();
  }

  /** Open profit or loss. */
  profit({ amount, cost, market }: Position): Decimal {
    const value = this.money(market, this.mark(market), Math.abs(amount));
    return value.minus(cost).times(Math.sign(amount)).toDecimalPlaces(DECIMALS);
  }

  /** Money that the position keeps busy. */
  margin(position: Position): Decimal {
    return this.brackets(position).initial(position.cost).toDecimalPlaces(DECIMALS);
  }

  state(account: Account): MarginState {
    const positions = this.list(account);
    const sum = (read: (position: Position) => Decimal) =>
      positions.reduce((total, position) => total.plus(read(position)), ZERO);
    // What is held counts by its weight, what is owed in full.
    let held = ZERO;
    let owed = ZERO;
    for (const [ticker, { available, frozen, borrowed }] of this.ledger.wallet(account, 'margin')) {
      const rate = this.markets.rate(ticker);
      held = held.plus(collateralCounted(ticker, available.plus(frozen)).times(rate));
      owed = owed.plus(borrowed.plus(this.fundingOwed(account, ticker)).times(rate));
    }
    const equity = held.minus(owed).plus(sum((position) => this.profit(position)));
    const margin = sum((position) => this.margin(position))
      .plus(this.ordersMargin(account))
      .plus(owed.times(DEBT_MARGIN));
    return {
      equity,
      margin,
      free: Decimal.max(equity.minus(margin), 0),
      notional: sum((position) => this.notional(position)).plus(owed),
      maintenance: sum((position) => this.maintenance(position)).plus(owed.times(DEBT_MAINTENANCE)),
    };
  }

  /** Money that an order needs for the part that would open a position, on top of all the others. */
  orderMargin(order: Order): Decimal {
    const others = this.ordersAlike(order).filter(({ id }) => id !== order.id);
    const before = this.held(order).plus(this.opening(others));
    return this.marginAdded(order, before, this.opening([order]));
  }

  /** The most that a new order may open, in USDT. */
  openable(order: Direction): Decimal {
    const before = this.held(order).plus(this.opening(this.ordersAlike(order)));
    const { takerFee } = feesOf(order.market);
    return this.brackets(order).affordable(before, this.state(order.account).free, takerFee);
  }

  /** The price at which the account's equity no longer covers its positions, in ticks. */
  liquidationPrice(position: Position, state = this.state(position.account)): number | null {
    const { account, market } = position;
    const factor = this.breakingFactor(account, market.stock, state);
    const price = factor ? factor.times(this.mark(market)).round().toNumber() : 0;
    return price > 0 ? price : null;
  }

  /**
   * How many times its present price a currency must be worth for the account's equity to cover no
   * longer what it must, while all other prices stand still; null when it always does. Everything
   * moves with that price: the collateral in that currency, its debts and all positions on it.
   */
  breakingFactor(account: Account, ticker: string, state = this.state(account)): Decimal | null {
    const rate = this.markets.rate(ticker);
    const { available, frozen, borrowed } = this.ledger.holding(account, 'margin', ticker);
    const held = collateralCounted(ticker, available.plus(frozen)).times(rate);
    const owed = borrowed.plus(this.fundingOwed(account, ticker)).times(rate);
    const positions = this.list(account)
      .filter(({ market }) => market.stock === ticker)
      .map((position) => ({
        brackets: this.brackets(position),
        notional: this.notional(position),
        sign: Math.sign(position.amount),
      }));
    const moving = positions.reduce(
      (total, { notional, sign }) => total.plus(notional.times(sign)),
      held.minus(owed.times(DEBT_MAINTENANCE.plus(1))),
    );
    const standing = positions.reduce(
      (total, { brackets, notional }) => total.plus(brackets.maintenance(notional)),
      state.equity.minus(state.maintenance).minus(moving),
    );
    // The cover is a chain of straight lines that only bends down: each step goes on along the line
    // of the last answer until both lie on one.
    let factor = new Decimal(1);
    for (let step = 0; step < FACTOR_STEPS; step += 1) {
      let cover = standing.plus(moving.times(factor));
      let slope = moving;
      for (const { brackets, notional } of positions) {
        const value = notional.times(factor);
        cover = cover.minus(brackets.maintenance(value));
        slope = slope.minus(brackets.maintenanceSlope(value).times(notional));
      }
      if (slope.isZero() || (factor.isZero() && cover.gte(0))) return null;
      const next = Decimal.max(factor.minus(cover.div(slope)), 0).toDecimalPlaces(FACTOR_DECIMALS);
      if (next.eq(factor)) return next;
      factor = next;
    }
    return factor;
  }

  private brackets({ account, market }: PositionOwner): Brackets {
    return Brackets.of(market, this.leverage(account, market));
  }

  private notional({ amount, market }: Position): Decimal {
    return this.money(market, this.mark(market), Math.abs(amount));
  }

  private maintenance(position: Position): Decimal {
    return this.brackets(position).maintenance(this.notional(position));
  }

  /** Orders that would build the same position climb its brackets together. */
  private ordersMargin(account: Account): Decimal {
    const groups = new Map<string, Order[]>();
    for (const order of this.ordersOf(account)) {
      const key = directionKey(order);
      groups.set(key, [...(groups.get(key) ?? []), order]);
    }
    return [...groups.values()].reduce((total, orders) => {
      const first = orders[0]!;
      return total.plus(this.marginAdded(first, this.held(first), this.opening(orders)));
    }, ZERO);
  }

  private marginAdded(owner: PositionOwner, before: Decimal, more: Decimal): Decimal {
    const brackets = this.brackets(owner);
    return brackets.initial(before.plus(more)).minus(brackets.initial(before));
  }

  private ordersAlike(order: Direction): Order[] {
    return this.ordersOf(order.account).filter(
      (each) => directionKey(each) === directionKey(order),
    );
  }

  /** What the position cost that an order would add to. */
  private held(order: Direction): Decimal {
    const position = this.find(order);
    return position && position.amount > 0 === order.isBuy ? position.cost : ZERO;
  }

  /** The value of what orders would open. */
  private opening(orders: Order[]): Decimal {
    const worth = (order: Order) => {
      const amount = order.reduceOnly ? 0 : Math.max(0, order.left - this.closableLeft(order));
      const price = order.price || order.activation || this.mark(order.market);
      return this.money(order.market, price, amount);
    };
    return orders.reduce((total, order) => {
      const { stopLoss } = order.pair ?? {};
      if (!stopLoss) return total.plus(worth(order));
      // One order of a pair ends the other: the dearer one counts.
      return order === stopLoss ? total : total.plus(Decimal.max(worth(order), worth(stopLoss)));
    }, ZERO);
  }

  /** Holders of futures pay each other, or get paid. */
  fund(position: Position, rate: string, price: number): void {
    const value = this.money(position.market, price, position.amount);
    const payment = value.times(rate).neg().toDecimalPlaces(DECIMALS);
    if (payment.isZero()) return;
    position.fundings.push({ at: this.clock.now(), rate, value: value.abs(), payment });
    this.pay(position, payment, 'funding');
  }

  /** Money comes in or goes out; what isn't there is borrowed. */
  private pay({ account, id }: Position, amount: Decimal, type: string): void {
    const { available } = this.ledger.holding(account, 'margin', COLLATERAL_TICKER);
    const debt = Decimal.max(available.plus(amount).neg(), 0);
    const change = { available: amount.plus(debt), borrowed: debt };
    this.ledger.write(account, 'margin', COLLATERAL_TICKER, change, { kind: 'position', id }, type);
  }

  private make({ account, market, positionSide }: Order): Position {
    this.lastId += 1;
    return {
      id: this.lastId,
      account,
      market,
      side: positionSide,
      amount: 0,
      cost: ZERO,
      marginMost: ZERO,
      openedAt: this.clock.now(),
      closedAt: null,
      changes: [],
      fundings: [],
    };
  }
}

type PositionOwner = {
  account: Account;
  market: Market;
  positionSide?: TradePositionSide;
};

/** Which position an order would open or add to. */
type Direction = Required<PositionOwner> & { isBuy: boolean };

function directionKey({ isBuy, market, positionSide }: Direction): string {
  return `${market.name} ${positionSide} ${isBuy}`;
}

/** What a deal costs the one who made it, rounded up. */
export function feeOf({ makerFee, takerFee }: Fees, isMaker: boolean, value: Decimal): Decimal {
  return value.times(isMaker ? makerFee : takerFee).toDecimalPlaces(DECIMALS, Decimal.ROUND_UP);
}
