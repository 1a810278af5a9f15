/*
 * Runs a trading bot that keeps limit orders along a price range and answers a filled order with
 * its opposite. Laying the grid plans the rungs, makes one trade to balance money against stock,
 * trims the amounts to what is really there, then places the orders and sets the alarms. From then
 * on fills drive it: a filled order flips its rung, and a sale also books its gain as spare money
 * and spends it as the reinvest mode says. Spare money and stock belong to the bot but stay out of
 * the capital that the grid is planned with. Edits that change the range and additions of money
 * lay the grid again.
 */
import type { BotStopReason } from '#/features/bots/core/bot';
import {
  BotDirectionType,
  BotGridDistribution,
  BotReinvestType,
  BotStatus,
  BotType,
} from '#/shared/api/core/enums/botEnums';
import type { Account } from '../../engine/accounts';
import { Decimal } from '../../engine/decimal';
import type { Exchange } from '../../engine/Exchange';
import { failField } from '../../engine/fail';
import type { Phrase } from '../../engine/languages';
import type { Execution, Order } from '../../engine/trading/Order';
import { Bot, SETTINGS_CHANGED } from './Bot';
import {
  GRID_ORDERS_MOST,
  type GridGuards,
  type GridRange,
  gridGuardsRead,
  gridIsProfitable,
  gridLevel,
  gridMinimum,
  gridPlan,
  gridRangeRead,
  gridRequestRead,
  type Rung,
  rungAt,
  rungPrice,
  stockNeeded,
} from './gridPlan';
import { type Body, PRICE_REACH, reinvestRead, type Venue, ZERO } from './terms';

/** Waiting buys are placed anew only when that makes them larger by this share. */
const ENLARGEMENT_LEAST = 0.01;

const GRID_CHANGED: Phrase = { en: 'Grid changed', uk: 'Сітку змінено', zh: '网格已更改' };
const GRID_WIDENED: Phrase = {
  en: 'Profit widened the grid',
  uk: 'Прибуток розширив сітку',
  zh: '利润扩展了网格',
};

/**
 * The checked outcome of an edit; isReset means that min, max or count differs from the present
 * range, so the standing orders no longer fit.
 */
export type GridEdit = { guards: GridGuards; isReset: boolean; range: GridRange };

/** Keeps an order on each level of a range; each fill places the opposite order one level on. */
export class GridBot extends Bot {
  readonly type = BotType.SpotGrid;
  range: GridRange;
  guards: GridGuards;
  readonly startPrice: number | null;
  /**
   * Kept from the lowest to the highest: expand takes its neighbour from either end, and
   * buysEnlarge weighs by position. Empty until the grid is first laid, which begin uses to pick
   * the role of its trade.
   */
  private rungs: Rung[] = [];
  /**
   * The latest order placed for a rung, keyed by the rung object itself, so a rung must be changed
   * in place and not copied.
   */
  private readonly orders = new Map<Rung, Order>();
  private wasLastExpansionUp = false;

  constructor(exchange: Exchange, account: Account, venue: Venue, body: Body) {
    super(exchange, account, venue);
    const { amount, guards, range, startPrice } = gridRequestRead(venue, body, this.desk.price());
    this.range = range;
    this.guards = guards;
    this.startPrice = startPrice;
    this.reinvest = reinvestRead(this.type, body.reinvest);
    this.open(amount, startPrice);
  }

  /** What an edit asks for. A new range or count lays the grid anew. */
  edited(body: Body): GridEdit {
    this.changeCheck();
    const { desk, venue } = this;
    const isActive = this.status === BotStatus.Active;
    // The guards are read against the present price or, while the bot isn't active, against its
    // start price, which must be set in that case.
    const entry = isActive ? desk.price() : this.startPrice!;
    const range = gridRangeRead(venue, body);
    const isReset = (['min', 'max', 'count'] as const).some(
      (key) => range[key] !== this.range[key],
    );
    // Changed guards alone skip this check, as they leave the orders and their sizes as they are.
    if (isReset && this.capital().lt(gridMinimum(venue, range))) {
      failField('ordersQuantity', 'The bot’s funds are too small for so many orders');
    }
    return { guards: gridGuardsRead(venue, body, range, entry), isReset, range };
  }

  /** Without a reset its orders are left alone. */
  edit(body: Body): void {
    // What can be refused is read before range and guards are stored, so a refused edit leaves
    // both untouched. The note comes after, since its phrase is built from the new range.
    const { guards, isReset, range } = this.edited(body);
    this.reinvest = reinvestRead(this.type, body.reinvest);
    this.range = range;
    this.guards = guards;
    this.note('edited', isReset ? this.rangePhrase(GRID_CHANGED) : SETTINGS_CHANGED);
    if (this.status !== BotStatus.Active) return;
    this.desk.later(() => (isReset ? this.begin() : this.guardsSet()));
  }

  /**
   * The checks come before fund, so a refused amount changes nothing. The upper limit applies to
   * the whole investment, old and new together, and a body without reinvest keeps the present
   * mode. An active bot then lays the grid anew, which spreads the added money over its orders.
   */
  increase(body: Body): void {
    this.changeCheck();
    const { venue } = this;
    const amount = venue.moneyRead(body.amount, 'amount');
    const least = new Decimal(venue.market.minTotal);
    if (amount.lt(least)) failField('amount', `Add at least ${venue.moneyWords(least)}`);
    venue.moneyCheck(this.invested.plus(amount), 'amount');
    const reinvest = 'reinvest' in body ? reinvestRead(this.type, body.reinvest) : this.reinvest;
    this.fund(amount);
    this.reinvest = reinvest;
    this.increaseNote(amount);
    if (this.status === BotStatus.Active) this.desk.later(() => this.begin());
  }

  /** Lays the whole grid around the present price, with all that the bot trades with. */
  protected begin(): void {
    const { desk, spare, venue } = this;
    const role = this.rungs.length === 0 ? 'initial' : 'rebalance';
    desk.clear();
    const rungs = gridPlan(venue, this.range, this.capital(), desk.price());
    const [buys, sales] = [true, false].map((side) => rungs.filter(({ isBuy }) => isBuy === side));
    // The leading 0 gives the sum a term when no rung buys.
    const moneyWanted = Decimal.sum(0, ...buys!.map(({ amount, low }) => venue.cost(low, amount)));
    const stockWanted = stockNeeded(rungs);
    // These are functions because the trade below changes what the desk holds; they must be asked
    // again after it.
    const money = () => desk.money.minus(spare.money);
    const stock = () => desk.stock - spare.stock;
    // One trade brings the stock to what the sales need. With 40 wanted and 15 held it asks for 25
    // more, paid from the money that the buys leave over; with 55 held it sells 15.
    if (stockWanted > stock())
      desk.buy(money().minus(moneyWanted), { role }, stockWanted - stock());
    else desk.sell(stock() - stockWanted, { role });
    // The trade has cost a little more, or brought a little less, than the last price promised.
    if (money().lt(moneyWanted)) amountsScale(buys!, money().div(moneyWanted));
    // Rounding down leaves some stock over, which goes to the lowest sale. Four sales of 10 with
    // 38 in stock are scaled by 0.95 to 9 each, and the remaining 2 make the first one 11. Without
    // the condition this would divide by zero and reach into an empty list.
    if (stockWanted > 0) {
      amountsScale(sales!, new Decimal(stock()).div(stockWanted));
      sales![0]!.amount += stock() - stockNeeded(rungs);
    }
    this.rungs = rungs;
    this.orders.clear();
    for (const rung of rungs) this.place(rung);
    this.guardsSet();
  }

  /**
   * Both limits are inclusive: a stop loss of 80 is passed at exactly 80. A guard that is null is
   * never passed.
   */
  protected override guardPassed(price: number): BotStopReason | null {
    const { stopLoss, takeProfit } = this.guards;
    if (stopLoss !== null && price <= stopLoss) return 'stop_loss';
    return takeProfit !== null && price >= takeProfit ? 'take_profit' : null;
  }

  /** What it trades with, in money: its stock counts for what selling it would bring. */
  capital(): Decimal {
    const { desk, spare, venue } = this;
    // With 600 in money, 10 of it spare, and stock worth 400 at a fee of 0.001, the capital is 590
    // + 399.6 = 989.6.
    const stock = venue.worth(desk.price(), desk.stock - spare.stock);
    return desk.money.minus(spare.money).plus(stock.minus(stock.times(venue.fee)));
  }

  private guardsSet(): void {
    const { desk } = this;
    const { stopLoss, takeProfit } = this.guards;
    // Old alarms go first, so that edited guards replace the earlier ones instead of adding to
    // them.
    desk.alarmsClear();
    if (stopLoss !== null) desk.alarm(stopLoss, false, () => this.finish('stop_loss'));
    if (takeProfit !== null) desk.alarm(takeProfit, true, () => this.finish('take_profit'));
  }

  private place(rung: Rung): void {
    // Scaling can round a small rung down to nothing; such a rung gets no order.
    if (rung.amount === 0) return;
    // The side flips before the next order is placed, because both side and price are taken from
    // the rung. A filled buy goes straight to its sale; a filled sale goes through sold, which
    // books the gain and then places the buy.
    const filled = (order: Order) => {
      rung.isBuy = !rung.isBuy;
      if (rung.isBuy) this.sold(rung, order);
      else this.place(rung);
    };
    const order = this.desk.limit(rung.isBuy, rungPrice(rung), rung.amount, {
      role: 'grid',
      filled,
    });
    this.orders.set(rung, order);
  }

  /** What a sale brings beyond the price of buying the same amount back is free for other use. */
  private sold(rung: Rung, { fee, filledMoney }: Order): void {
    const { spare, venue } = this;
    // If a sale brings 100 at a fee of 0.1 and buying back costs 90.09, then 9.81 becomes spare.
    const rest = filledMoney.minus(fee).minus(venue.cost(rung.low, rung.amount));
    const mode = this.reinvest?.mode;
    this.cycles += 1;
    spare.money = spare.money.plus(rest);
    // This mode has to act before the rung is placed, so that the new buy order is already the
    // larger one. The other modes follow the placing: buysEnlarge finds the rung only through its
    // fresh, unfilled order. With no mode set, the gain simply gathers as spare money.
    if (mode === BotReinvestType.ReinvestProfit) this.enlarge(rung, spare.money);
    this.place(rung);
    if (mode === BotReinvestType.Hodl) this.hodl(spare.money);
    if (mode === BotReinvestType.IncreaseOrderSize) this.buysEnlarge();
    if (mode === BotReinvestType.ExpandRange) this.expand();
  }

  /** Gives a buying rung as many more steps as some of the spare money pays for. */
  private enlarge(rung: Rung, money: Decimal): void {
    const { spare, venue } = this;
    const more = venue.affordable(rung.low, money);
    rung.amount += more;
    // Money too small for another step stays spare for a later sale. An order that already stands
    // isn't changed here, so the caller has to place the rung afterwards.
    spare.money = spare.money.minus(venue.cost(rung.low, more));
  }

  /** Shares the spare money among the waiting buys: evenly, or more the lower they stand. */
  private buysEnlarge(): void {
    const { desk, spare, venue } = this;
    // A partly filled buy is left alone: placing it again at the rung's full amount would buy the
    // filled part twice.
    const buys = this.rungs.filter((rung) => rung.isBuy && this.orders.get(rung)?.filled === 0);
    const inOrders = buys.reduce((sum, { amount, low }) => sum.plus(venue.cost(low, amount)), ZERO);
    // Taken once, before enlarge lowers the spare money, so that each share is cut from the same
    // total.
    const { money } = spare;
    // Buys worth 500 wait until 5 is spare. The empty case must also stop here, as the reduce
    // below has no starting value.
    if (buys.length === 0 || money.lt(inOrders.times(ENLARGEMENT_LEAST))) return;
    const isEven = this.reinvest?.distribution === BotGridDistribution.Even;
    // With three buys and 12 spare, the uneven weights 3, 2, 1 give 6 to the lowest, then 4 and 2.
    const weights = buys.map((_, index) => (isEven ? 1 : buys.length - index));
    const whole = weights.reduce((sum, weight) => sum + weight);
    const replaced = new Set(buys.map((rung) => this.orders.get(rung)));
    desk.cancel((order) => replaced.has(order));
    buys.forEach((rung, index) => {
      this.enlarge(rung, money.times(weights[index]!).div(whole));
    });
    for (const rung of buys) this.place(rung);
    const spent = venue.moneyWords(money.minus(spare.money));
    this.note('reinvested', {
      en: `${spent} went into the buy orders`,
      uk: `${spent} додано до ордерів на купівлю`,
      zh: `${spent} 已投入买单`,
    });
  }

  /** Adds a level at one end, once the spare money pays for an order like its neighbour's. */
  private expand(): void {
    const { desk, range, rungs, spare, venue } = this;
    // The second side is tried when the first has no room, but not when money is short; then the
    // expansion waits for later sales.
    const isUp = this.expansionSides().find((side) => this.hasRoom(side));
    if (isUp === undefined) return;
    const wider = this.expanded(isUp);
    const rung = rungAt(wider, isUp ? range.count : 0, desk.price());
    const neighbour = rungs.at(isUp ? -1 : 0)!;
    const money = venue.cost(rungPrice(neighbour), neighbour.amount);
    if (spare.money.lt(money)) return;
    if (rung.isBuy) {
      this.enlarge(rung, money);
    } else {
      // A rung that starts with a sale needs stock first, bought at once and added deal by deal.
      // The deals must be in before place reads the amount below.
      const dealt = (deal: Execution) => {
        rung.amount += deal.amount;
        spare.money = spare.money.minus(venue.worth(deal.price, deal.amount)).minus(deal.fee);
      };
      desk.buy(money, { role: 'reinvest', dealt }, venue.affordable(rung.high, money));
    }
    this.range = wider;
    this.rungs = isUp ? [...rungs, rung] : [rung, ...rungs];
    this.wasLastExpansionUp = isUp;
    this.place(rung);
    this.note('reinvested', this.rangePhrase(GRID_WIDENED));
  }

  /** Whether upwards, for each end that may grow; the one whose turn it is comes first. */
  private expansionSides(): boolean[] {
    const direction = this.reinvest?.direction;
    // Without a direction this yields downwards.
    if (direction !== BotDirectionType.Both) return [direction === BotDirectionType.Up];
    return [!this.wasLastExpansionUp, this.wasLastExpansionUp];
  }

  private expanded(isUp: boolean): GridRange {
    const { range } = this;
    // Levels count from 0 at min, so a range of 5 ends at level 4: growing up makes level 5 the
    // max, growing down makes level -1 the min.
    const end = isUp ? { max: gridLevel(range, range.count) } : { min: gridLevel(range, -1) };
    return { ...range, ...end, count: range.count + 1 };
  }

  private hasRoom(isUp: boolean): boolean {
    const range = this.expanded(isUp);
    const { stopLoss, takeProfit } = this.guards;
    // The new end must lie strictly inside the guards: with a stop loss of 80, a min of 80 is
    // refused. Without a stop loss the present price sets the floor; without a take profit there
    // is no ceiling.
    return (
      range.count <= GRID_ORDERS_MOST &&
      range.min > (stopLoss ?? this.desk.price() / PRICE_REACH) &&
      range.max < (takeProfit ?? Infinity) &&
      gridIsProfitable(this.venue, range)
    );
  }

  /** What has become of the grid, and how it is now. */
  private rangePhrase({ en, uk, zh }: Phrase): Phrase {
    const { range, venue } = this;
    const [min, max] = [venue.priceText(range.min), venue.priceWords(range.max)];
    return {
      en: `${en} to ${range.count} orders from ${min} to ${max}`,
      uk: `${uk}: від ${min} до ${max}, ордерів: ${range.count}`,
      zh: `${zh}：${min} 至 ${max}，共 ${range.count} 个订单`,
    };
  }
}

/**
 * Rounds down to whole steps, so the scaled amounts together don't exceed the scaled total.
 */
function amountsScale(rungs: Rung[], factor: Decimal): void {
  for (const rung of rungs) rung.amount = factor.times(rung.amount).floor().toNumber();
}
