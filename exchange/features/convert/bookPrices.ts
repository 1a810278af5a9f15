import { Decimal } from '../../engine/decimal';
import { unitsDecimal } from '../../engine/market/units';
import type { Markets } from '../../engine/markets';

const STABLE = 'USDT';

/**
 * Trades a currency for the stable coin against the market makers' offers of now, until so much of
 * one of the two has changed hands, and tells how much of the other that takes or gives; nothing if
 * they don't offer that much. Nothing is booked, so a customer's order could hold up a price without
 * ever being met.
 */
function traded(
  markets: Markets,
  ticker: string,
  isBuy: boolean,
  [unit, wanted]: [unit: 'coins' | 'money', amount: Decimal],
): Decimal | undefined {
  if (ticker === STABLE) return wanted;
  const market = markets.find(`${ticker}_${STABLE}`);
  const rate = markets.rate(ticker);
  if (!market?.turnover || markets.isPast)
    return unit === 'coins' ? wanted.times(rate) : wanted.div(rate);
  const side = markets.floor(market).quoted().side(!isBuy);
  let left = wanted;
  let other = new Decimal(0);
  for (const level of side.levels()) {
    const price = unitsDecimal(level, market.moneyPrecision);
    const offered = side
      .queue(level)
      .reduce((sum, { left, trader }) => sum + (trader ? 0 : left), 0);
    const coins = unitsDecimal(offered, market.stockPrecision);
    const taken = Decimal.min(left, unit === 'coins' ? coins : coins.times(price));
    other = other.plus(unit === 'coins' ? taken.times(price) : taken.div(price));
    left = left.minus(taken);
    if (left.lte(0)) return other;
  }
  return undefined;
}

type Book = (markets: Markets, from: string, to: string, amount: Decimal) => Decimal | undefined;

/** What the exchange itself would get in `to` for an amount of `from`. */
export const bookReceive: Book = (markets, from, to, give) => {
  const money = traded(markets, from, false, ['coins', give]);
  return money && traded(markets, to, true, ['money', money]);
};

/** What the exchange itself would have to give of `from` for an amount of `to`. */
export const bookGive: Book = (markets, from, to, receive) => {
  const money = traded(markets, to, true, ['coins', receive]);
  return money && traded(markets, from, false, ['money', money]);
};
