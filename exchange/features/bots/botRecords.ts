// Bots, their plans and their past as the app is told them.
import type { BotPnlPoint } from '#/features/bots/core/api/botDetails';
import type { BotHistoryOrder } from '#/features/bots/core/api/botHistory';
import type { BotSpotDcaPreview } from '#/features/bots/core/api/botSpotDca';
import type {
  BotDcaActiveOrder,
  BotDetails,
  BotGridOrders,
  BotWarning,
} from '#/features/bots/core/bot';
import { BotStatus, BotType, BotWarningAction } from '#/shared/api/core/enums/botEnums';
import { DAY, HOUR, MINUTE, secondsOf } from '../../engine/clock';
import { Decimal } from '../../engine/decimal';
import type { Exchange } from '../../engine/Exchange';
import { idNumber } from '../../engine/idNumber';
import type { Language, Phrase } from '../../engine/languages';
import type { Standing } from './Bot';
import type { BotDesk } from './BotDesk';
import type { AnyBot } from './Bots';
import type { DcaBot } from './DcaBot';
import {
  type DcaTerms,
  dcaInvestment,
  priceBelow,
  safetyDepths,
  safetySizes,
  takeProfitPrice,
} from './dcaPlan';
import type { GridBot, GridEdit } from './GridBot';
import { type GridGuards, gridPlan, type Rung, rungPrice, stockNeeded } from './gridPlan';
import { RATIO_DECIMALS, type Venue } from './terms';

/**
 * Price and amount stay plain numbers until linesMake turns them into text, so that the sort
 * compares values and not strings.
 */
type Line<Type> = [type: Type, price: number, amount: number];

/** The highest price first. */
function linesMake<const Type>(venue: Venue, lines: Line<Type>[]) {
  // The sort works in place, so a caller must hand over an array of its own. Those here build one
  // for each call. Lines at the same price keep the order in which they were pushed.
  return lines
    .sort((a, b) => b[1] - a[1])
    .map(([type, price, amount]) => ({
      type,
      price: venue.priceText(price),
      amount: venue.amountText(amount),
    }));
}

/**
 * The one shape that a preview, a waiting bot and a running bot are all brought to before
 * gridOrders splits it into two sides.
 */
type GridLines = {
  orders: { isBuy: boolean; price: number; amount: number }[];
  guards: GridGuards;
  /** What the guards would sell. */
  stock: number;
  /**
   * Left out when nothing has to be bought before the grid can run.
   */
  start?: Line<'initial' | 'initial_trigger'>;
};

function gridOrders(
  venue: Venue,
  { guards, orders, start, stock }: GridLines,
): Required<BotGridOrders> {
  // One side's grid orders, followed by that side's guard. A guard that is null adds no line, and
  // one that is set carries the whole `stock`, whatever the orders on its side add up to.
  const side = (isBuy: boolean, type: 'sl' | 'tp', guard: number | null) => [
    ...orders
      .filter((order) => order.isBuy === isBuy)
      .map(({ amount, price }): Line<'grid'> => ['grid', price, amount]),
    ...(guard === null ? [] : [[type, guard, stock] satisfies Line<typeof type>]),
  ];
  // The stop loss is listed with the bids though it sells, and the take profit with the asks. The
  // starting purchase is put among the bids too, and linesMake then sorts it in by its price.
  const bids = [...side(true, 'sl', guards.stopLoss), ...(start ? [start] : [])];
  // linesMake gives the highest price first. That is right for bids, but asks are turned round so
  // that both lists begin with the grid price nearest the market: asks at 120 and 110 come out as
  // 110, 120.
  return {
    ask: linesMake<'grid' | 'sl' | 'tp'>(venue, side(false, 'tp', guards.takeProfit)).reverse(),
    bid: linesMake<(typeof bids)[number][0]>(venue, bids),
  };
}

/** `held` is the stock that the bot has already. */
export function gridPreview(
  venue: Venue,
  rungs: Rung[],
  guards: GridGuards,
  startPrice: number | null,
  held = 0,
): BotGridOrders {
  // The guards are shown with all the stock that the rungs need, while the starting purchase is
  // just the shortfall. With 5 needed and 2 held, the start buys 3 and a guard would sell 5.
  const stock = stockNeeded(rungs);
  const orders = rungs.map((rung) => ({ ...rung, price: rungPrice(rung) }));
  let start: GridLines['start'];
  // With a start price nothing is taken off for `held`: the line shows the full stock, at the
  // start price instead of the last one. Without one, a bot that holds enough gets no start line
  // at all.
  if (startPrice !== null) start = ['initial_trigger', startPrice, stock];
  else if (stock > held) start = ['initial', venue.lastPrice(), stock - held];
  return gridOrders(venue, { guards, orders, start, stock });
}

/**
 * Lays out a whole cycle from one entry price. With an entry of 100, steps of 4 % growing 1.5
 * times and three safety orders, the depths are 4, 10 and 19 %, so the buys stand at 96, 90 and
 * 81. A stop loss of 25 % stands at 75.
 */
export function dcaPreview(venue: Venue, terms: DcaTerms, entry: number): BotSpotDcaPreview {
  const initial = venue.affordable(entry, terms.initialOrder);
  const depths = safetyDepths(terms);
  // Sizes and depths are matched by index, so both lists must run from the first safety order to
  // the last and be equally long. The size is money, which `affordable` turns into stock at that
  // order's own price.
  const buys: Line<BotDcaActiveOrder['type']>[] = safetySizes(venue, terms).map((size, index) => {
    const price = priceBelow(entry, depths[index]!);
    return ['safety', price, venue.affordable(price, size)];
  });
  // The initial buy has to join before the sum below, and the stop loss after it: the stop loss
  // sells what all the buys together would bring, while the take profit further down covers the
  // initial buy alone.
  buys.unshift(['initial', entry, initial]);
  const all = buys.reduce((sum, [, , amount]) => sum + amount, 0);
  if (terms.stopLoss) buys.push(['sl', priceBelow(entry, terms.stopLoss), all]);
  return {
    ask: linesMake(venue, [['tp', takeProfitPrice(terms, entry), initial]]),
    bid: linesMake(venue, buys),
    investmentAmount: dcaInvestment(venue, terms).toFixed(),
  };
}

/**
 * Answers for three states: a bot waiting for its start price shows what it would buy then, an
 * active one shows its real orders, and any other shows none. `guards` can be replaced so that an
 * edit of the guards alone can be previewed.
 */
function gridOpenOrders(bot: GridBot, guards = bot.guards): Required<BotGridOrders> {
  const { desk, range, spare, startPrice, status, venue } = bot;
  if (status === BotStatus.Pending && startPrice !== null) {
    // A waiting bot has bought nothing yet, so the stock is worked out from its money as if the
    // price were already at the start.
    const stock = stockNeeded(gridPlan(venue, range, desk.money, startPrice));
    return gridOrders(venue, {
      guards,
      orders: [],
      start: ['initial_trigger', startPrice, stock],
      stock,
    });
  }
  if (status !== BotStatus.Active) return { ask: [], bid: [] };
  // The amount is what is left of each order, so one that is partly filled shrinks in the list.
  const orders = [...desk.open.keys()].map(({ isBuy, left, price }) => ({
    isBuy,
    price,
    amount: left,
  }));
  // Spare stock is set aside for withdrawal and doesn't count as the guards' to sell: with 10 on
  // the desk and 2 spare, they show 8.
  return gridOrders(venue, { guards, orders, stock: desk.stock - spare.stock });
}

/** The orders that an edit would leave the bot with. */
export function gridEditPreview(bot: GridBot, { guards, isReset, range }: GridEdit): BotGridOrders {
  const { desk, spare, startPrice, status, venue } = bot;
  // Without a reset the orders stay where they are, and new guards are all that can differ.
  if (!isReset) return gridOpenOrders(bot, guards);
  const isWaiting = status === BotStatus.Pending;
  // The start price matters just while the bot waits. For a running bot null is passed on, which
  // makes gridPreview reckon from the market and show a purchase of the missing stock only.
  const entry = isWaiting ? startPrice : null;
  const rungs = gridPlan(venue, range, bot.capital(), entry ?? desk.price());
  return gridPreview(venue, rungs, guards, entry, desk.stock - spare.stock);
}

/**
 * Between cycles the plan is that of a new bot. Within one, the safety orders are those that the
 * new terms leave to be placed, the stop loss is measured from the entry, and the take profit from
 * the average price paid.
 */
export function dcaEditPreview(bot: DcaBot, terms: DcaTerms): BotSpotDcaPreview {
  const { cycle, desk, startPrice, venue } = bot;
  if (!cycle) return dcaPreview(venue, terms, startPrice ?? desk.price());
  const { average, entry, held } = cycle;
  const buys = bot
    .safetyLeft(cycle, terms)
    .map(({ amount, price }): Line<BotDcaActiveOrder['type']> => ['safety', price, amount]);
  // Here the stop loss covers what is held now, unlike dcaPreview, which counts every buy as
  // filled.
  if (terms.stopLoss) buys.push(['sl', priceBelow(entry, terms.stopLoss), held]);
  return {
    ask: linesMake(venue, [['tp', takeProfitPrice(terms, average), held]]),
    bid: linesMake(venue, buys),
    investmentAmount: dcaInvestment(venue, terms).toFixed(),
  };
}

/**
 * One list for both sides, highest price first, so a take profit comes before the safety orders
 * below it.
 */
function dcaOpenOrders({ cycle, desk, startPrice, status, terms, venue }: DcaBot) {
  const lines = [...desk.open.keys()].map(
    ({ isBuy, left, price }): Line<BotDcaActiveOrder['type']> => [
      isBuy ? 'safety' : 'tp',
      price,
      left,
    ],
  );
  // The initial buy of a waiting bot isn't among the desk's orders, so its line is worked out from
  // the terms.
  if (status === BotStatus.Pending && startPrice !== null) {
    lines.push(['initial', startPrice, venue.affordable(startPrice, terms.initialOrder)]);
  }
  // The stop loss is worked out as well: any sell found on the desk has been labelled a take
  // profit above.
  if (status === BotStatus.Active && cycle && terms.stopLoss) {
    lines.push(['sl', priceBelow(cycle.entry, terms.stopLoss), cycle.held]);
  }
  return linesMake(venue, lines);
}

const RANGE_LEFT: Record<'above' | 'below', Phrase> = {
  above: {
    en: 'The price is above the bot’s range. Move the range, or wait for it to come back.',
    uk: 'Ціна вища за діапазон бота. Змініть діапазон або зачекайте, доки вона повернеться.',
    zh: '价格高于机器人的区间。请调整区间，或等待价格回落。',
  },
  below: {
    en: 'The price is below the bot’s range. Move the range, or wait for it to come back.',
    uk: 'Ціна нижча за діапазон бота. Змініть діапазон або зачекайте, доки вона повернеться.',
    zh: '价格低于机器人的区间。请调整区间，或等待价格回升。',
  },
};

const SAFETY_ORDERS_USED: Phrase = {
  en: 'All safety orders are used. A manual buy brings the take-profit price closer.',
  uk: 'Усі страхові ордери виконано. Ручна купівля наблизить ціну тейк-профіту.',
  zh: '补仓单已全部成交。手动买入可使止盈价更接近。',
};

/**
 * Gives one warning at most. The checks run from the gravest state down, and each returns, so
 * their order decides what the user sees.
 */
function warningsOf(bot: AnyBot, language: Language): BotWarning[] {
  const { desk, startPrice, status, trouble, venue } = bot;
  if (status === 'error' && trouble) return [{ type: 'error', text: trouble[language] }];
  if (status === BotStatus.Pending && startPrice !== null) {
    const price = venue.priceWords(startPrice);
    const text: Phrase = {
      en: `The bot starts when the price reaches ${price}.`,
      uk: `Бот запуститься, коли ціна досягне ${price}.`,
      zh: `价格达到 ${price} 时机器人将启动。`,
    };
    return [{ type: 'info', text: text[language] }];
  }
  if (status !== BotStatus.Active) return [];
  if (bot.type === BotType.SpotGrid) {
    const price = desk.price();
    // Both ends belong to the range: with 80 to 120, a price of exactly 120 gives no warning.
    if (price >= bot.range.min && price <= bot.range.max) return [];
    const text = RANGE_LEFT[price < bot.range.min ? 'below' : 'above'];
    return [{ type: 'warning', text: text[language] }];
  }
  // The orders count as used when no buy is left open. A bot set up with no safety orders has none
  // open either, hence the first condition.
  const isOut = bot.terms.maxSafetyOrders > 0 && ![...desk.open.keys()].some(({ isBuy }) => isBuy);
  const text = SAFETY_ORDERS_USED[language];
  return isOut ? [{ type: 'warning', text, action: BotWarningAction.ManualBuy }] : [];
}

/**
 * Money paid out still counts as earned. With 1000 invested, 600 in money, stock worth 420 and 10
 * paid out, the value is 1020, the profit 30 and the ratio 0.03. A withdrawal moves an amount from
 * `money` to `paidOut` and so leaves the profit as it was.
 */
function resultOf(venue: Venue, standing: Omit<Standing, 'at'>) {
  const { invested, money, paidOut, price, stock } = standing;
  const value = money.plus(venue.worth(price, stock));
  const profit = value.plus(paidOut).minus(invested);
  return { value, profit, ratio: profit.div(invested).toDecimalPlaces(RATIO_DECIMALS) };
}

/** How a bot stands now, in its money currency. */
export function botResult({ desk, invested, paidOut, venue }: AnyBot) {
  const { money, stock } = desk;
  return resultOf(venue, { invested, money, paidOut, price: desk.price(), stock });
}

export function botRecord(bot: AnyBot, language: Language): BotDetails {
  const { desk, spare, stopped, venue } = bot;
  // These are called without their venue, so they must keep working without `this`.
  const { amountText, market, moneyText, priceText } = venue;
  const optionalPrice = (price: number | null) => (price === null ? null : priceText(price));
  const { profit, ratio, value } = botResult(bot);
  // The fields that both kinds of bot share. `totalProfitPercent` carries the ratio as it is, 0.03
  // for 3 %, whereas the points of botCurve are multiplied by 100.
  const common = {
    id: bot.id,
    status: bot.status,
    market: market.name,
    moneyTicker: market.money,
    stockTicker: market.stock,
    creationType: bot.creationType,
    createdAt: secondsOf(bot.createdAt),
    stoppedAt: stopped && secondsOf(stopped.at),
    deactivatedReason: stopped?.reason ?? null,
    investedAmount: moneyText(bot.invested),
    totalProfit: moneyText(profit),
    totalProfitPercent: ratio.toFixed(),
    realizedProfit: moneyText(desk.realized),
    completedCycles: bot.cycles,
    value: stopped ? null : { amount: moneyText(value) },
    holdings: { money: moneyText(desk.money), stock: amountText(desk.stock) },
    withdrawable: { money: moneyText(spare.money), stock: amountText(spare.stock) },
    reinvest: bot.reinvest,
    warnings: warningsOf(bot, language),
  };
  const startPrice = optionalPrice(bot.startPrice);
  if (bot.type === BotType.SpotGrid) {
    const { guards, range } = bot;
    return {
      ...common,
      type: bot.type,
      parameters: {
        minPrice: priceText(range.min),
        maxPrice: priceText(range.max),
        ordersQuantity: range.count,
        startPrice,
        stopLoss: optionalPrice(guards.stopLoss),
        takeProfit: optionalPrice(guards.takeProfit),
      },
      openOrders: gridOpenOrders(bot),
      minInvestAmount: market.minTotal,
    };
  }
  const { terms } = bot;
  // A stopped bot is shown without a cycle, so its average price is null and its filled safety
  // orders are 0, whatever its last cycle holds.
  const cycle = stopped ? null : bot.cycle;
  // A percentage below the entry, not a price. It goes out under two names below.
  const stopLoss = terms.stopLoss?.toFixed() ?? null;
  return {
    ...common,
    type: bot.type,
    parameters: {
      initialOrder: terms.initialOrder.toFixed(),
      safetyOrder: terms.safetyOrder.toFixed(),
      amountMultiplier: terms.amountMultiplier.toFixed(),
      orderMultiplier: terms.orderMultiplier.toFixed(),
      maxSafetyOrders: terms.maxSafetyOrders,
      priceSteps: terms.priceSteps.toFixed(),
      takeProfit: terms.takeProfit.toFixed(),
      stopLoss,
      stopLossPercent: stopLoss,
      startPrice,
      stopExecution: bot.cyclesMost,
    },
    openOrders: dcaOpenOrders(bot),
    averagePrice: cycle?.held ? priceText(cycle.average.round().toNumber()) : null,
    filledSafetyOrders: cycle?.done.size ?? 0,
  };
}

/**
 * An order can fill at several prices, so the price told is the average: money divided by stock.
 * `worth(1, filled)` puts the stock on the money's scale, and 206 paid for 2 gives 103. The trade
 * must have filled something, as that is the divisor.
 */
export function tradeRecord(venue: Venue, trade: BotDesk['trades'][number]): BotHistoryOrder {
  const { changedAt, createdAt, fee, filled, filledMoney, id, isBuy } = trade.order;
  return {
    id: idNumber(id),
    type: trade.role,
    side: isBuy ? 'buy' : 'sell',
    price: venue.priceText(filledMoney.div(venue.worth(1, filled)).round().toNumber()),
    amount: venue.amountText(filled),
    total: filledMoney.toFixed(),
    fee: fee.toFixed(),
    createdAt: secondsOf(createdAt),
    finishedAt: secondsOf(changedAt),
  };
}

/**
 * Must stay in rising order, because botCurve takes the first step that is long enough.
 */
const CURVE_STEPS = [MINUTE, 5 * MINUTE, 15 * MINUTE, HOUR, 6 * HOUR, DAY, 7 * DAY];
const CURVE_POINTS_MOST = 150;

/** The profit over a time: what the bot had at each moment, at the market's price of that moment. */
export function botCurve({ clock, markets }: Exchange, bot: AnyBot, from: number, to: number) {
  const { standings, venue } = bot;
  const floor = markets.floor(venue.market);
  // The curve of a stopped bot ends when it stopped, and that of a running one ends now.
  const lastAt = bot.stopped?.at ?? clock.now();
  // The period asked for may be open at its end, where `to` is Infinity. Cutting it to the bot's
  // life also keeps the loop below finite.
  const [start, end] = [Math.max(from, bot.createdAt), Math.min(to, lastAt)];
  if (start > end) return [];
  // Over 30 days an hour would give 720 points and six hours give 120, so six hours it is. Past
  // the longest step listed it falls back to 30 days, and then the count may exceed the limit.
  const step = CURVE_STEPS.find((each) => (end - start) / each <= CURVE_POINTS_MOST) ?? 30 * DAY;
  const moments = [start];
  // Inner points lie on whole multiples of the step, strictly between the ends. With a step of 60
  // s, a period from 90 s to 200 s gives 90, 120, 180 and 200.
  for (let at = (Math.floor(start / step) + 1) * step; at < end; at += step) moments.push(at);
  moments.push(end);
  return moments.map((at, index): BotPnlPoint => {
    // Several standings can bear the moment of creation. The first point takes the earliest of
    // them, not the latest, so the curve starts from where the bot began.
    const isFirst = index === 0 && at === bot.createdAt;
    // The newest standing that isn't later than the moment. This needs `standings` in order of
    // time and with at least one entry.
    const then = (!isFirst && standings.findLast((each) => each.at <= at)) || standings[0]!;
    // A pinned market is valued at the price kept with the standing. Otherwise the floor is asked
    // for its price at that moment, in seconds, while `at` is in milliseconds.
    const price = floor.isPinned ? then.price : floor.fairPriceAt(at / 1000);
    // The closing point comes from the bot itself, so the end of the curve agrees with the total
    // profit in botRecord.
    const isLast = index > 0 && at === lastAt;
    const { profit, ratio } = isLast ? botResult(bot) : resultOf(venue, { ...then, price });
    const percent = new Decimal(100).times(ratio).toFixed();
    return { timestamp: secondsOf(at), pnl: venue.moneyText(profit), percent };
  });
}
