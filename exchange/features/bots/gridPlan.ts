// The one planner of grids: previews, estimates, proposals and running bots all ask here.
import type { BotSpotGridEstimate } from '#/features/bots/core/api/botSpotGrid';
import { Decimal } from '../../engine/decimal';
import { failField } from '../../engine/fail';
import { type Body, countRead, RATIO_DECIMALS, type Venue, ZERO } from './terms';

export const GRID_ORDERS_MOST = 100;

export type GridRange = { min: number; max: number; count: number };

export type GridGuards = { stopLoss: number | null; takeProfit: number | null };

/** One order of a grid, which buys at `low` and sells at `high` in turn. */
export type Rung = { low: number; high: number; isBuy: boolean; amount: number };

export const rungPrice = ({ high, isBuy, low }: Rung) => (isBuy ? low : high);

/** The price of a level; those below 0 and above the last continue the range. */
export function gridLevel({ count, max, min }: GridRange, index: number): number {
  return Math.max(1, min + Math.round(((max - min) * index) / (count - 1)));
}

/** What buying at one price and selling at another earns after both fees, as a ratio. */
function roundProfit({ fee }: Venue, low: number, high: number): Decimal {
  return new Decimal(1).minus(fee).times(high).div(fee.plus(1).times(low)).minus(1);
}

/** Whether even the narrowest gap, above the top of the range, earns more than its fees. */
export function gridIsProfitable(venue: Venue, { count, max, min }: GridRange): boolean {
  return roundProfit(venue, max, max + Math.floor((max - min) / (count - 1))).gt(0);
}

export function gridRangeRead(venue: Venue, body: Body): GridRange {
  const min = venue.priceRead(body.minPrice, 'minPrice');
  const max = venue.priceRead(body.maxPrice, 'maxPrice');
  if (max <= min) failField('maxPrice', 'Must be above the lower price');
  const count = countRead(body.ordersQuantity, 'ordersQuantity', 2, GRID_ORDERS_MOST);
  if (!gridIsProfitable(venue, { min, max, count })) {
    failField('ordersQuantity', 'Fees would eat the profit. Use fewer orders or a wider range.');
  }
  return { min, max, count };
}

/** `entry` is the price at which the grid starts, or stands. */
export function gridGuardsRead(venue: Venue, body: Body, range: GridRange, entry: number) {
  const stopLoss = venue.optionalPriceRead(body.stopLoss, 'stopLoss');
  const takeProfit = venue.optionalPriceRead(body.takeProfit, 'takeProfit');
  const lowest = Math.min(range.min, entry);
  const highest = Math.max(range.max, entry);
  if (stopLoss !== null && stopLoss >= lowest) {
    failField('stopLoss', `Must be below ${venue.priceWords(lowest)}`);
  }
  if (takeProfit !== null && takeProfit <= highest) {
    failField('takeProfit', `Must be above ${venue.priceWords(highest)}`);
  }
  return { stopLoss, takeProfit } satisfies GridGuards;
}

/** The least with which every order reaches the market's smallest total, as a round sum. */
export function gridMinimum(venue: Venue, { count, max }: GridRange): Decimal {
  const order = venue.worth(max, 1).plus(venue.market.minTotal);
  return order.times(venue.fee.plus(1)).times(count).toSignificantDigits(2, Decimal.ROUND_UP);
}

/** All that a preview and a creation are asked with. */
export function gridRequestRead(venue: Venue, body: Body, price: number) {
  const range = gridRangeRead(venue, body);
  const amount = venue.moneyRead(body.amount, 'amount');
  const least = gridMinimum(venue, range);
  if (amount.lt(least)) failField('amount', `Invest at least ${venue.moneyWords(least)}`);
  const startPrice = venue.optionalPriceRead(body.startPrice, 'startPrice');
  const guards = gridGuardsRead(venue, body, range, startPrice ?? price);
  return { amount, guards, range, startPrice };
}

export function gridEstimate(venue: Venue, range: GridRange): BotSpotGridEstimate {
  const between = (index: number) =>
    roundProfit(venue, gridLevel(range, index), gridLevel(range, index + 1))
      .toDecimalPlaces(RATIO_DECIMALS)
      .toFixed();
  return { minProfit: between(range.count - 2), maxProfit: between(0) };
}

/**
 * The rung whose first order stands at a level: a buy up to the entry price, a sale above it. Both of
 * its prices lie within the range, so the highest level never buys and the lowest never sells: their
 * orders then stand one level on.
 */
export function rungAt(range: GridRange, index: number, entry: number): Rung {
  const isBuy = gridLevel(range, index) <= entry;
  const lower = Math.min(Math.max(isBuy ? index : index - 1, 0), range.count - 2);
  return { low: gridLevel(range, lower), high: gridLevel(range, lower + 1), isBuy, amount: 0 };
}

/**
 * One order on each level, the lowest first, all of the same total. The stock for the sales is
 * bought at the entry price, so they take less of the capital than the buys do.
 */
export function gridPlan(venue: Venue, range: GridRange, capital: Decimal, entry: number): Rung[] {
  const rungs = Array.from({ length: range.count }, (_, index) => rungAt(range, index, entry));
  const shares = rungs.reduce(
    (sum, { high, isBuy }) => sum.plus(isBuy ? 1 : new Decimal(entry).div(high)),
    ZERO,
  );
  const money = capital.div(shares);
  return rungs.map((rung) => ({ ...rung, amount: venue.affordable(rungPrice(rung), money) }));
}

/** The stock that the sales among the rungs need. */
export function stockNeeded(rungs: Rung[]): number {
  return rungs.reduce((sum, { amount, isBuy }) => sum + (isBuy ? 0 : amount), 0);
}
