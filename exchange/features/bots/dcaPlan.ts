// The one planner of DCA bots: previews, proposals, increases and running bots all ask here.
import { Decimal } from '../../engine/decimal';
import { failField } from '../../engine/fail';
import { type Body, countRead, decimalRead, isBlank, PRICE_REACH, type Venue, ZERO } from './terms';

export type DcaTerms = {
  initialOrder: Decimal;
  safetyOrder: Decimal;
  maxSafetyOrders: number;
  amountMultiplier: Decimal;
  orderMultiplier: Decimal;
  /** In percent of the cycle's entry price, as is `stopLoss`. */
  priceSteps: Decimal;
  stopLoss: Decimal | null;
  /** In percent of the average price. */
  takeProfit: Decimal;
};

const SAFETY_ORDERS_MOST = 50;
const CYCLES_MOST = 100_000;
export const FACTOR_DECIMALS = 4;

/** The least and the most. Below its least, a take-profit wouldn't cover the fees. */
const BOUNDS = {
  amountMultiplier: ['0.1', '10'],
  orderMultiplier: ['0.1', '10'],
  priceSteps: ['0.1', '50'],
  stopLoss: ['0.1', '99'],
  takeProfit: ['0.3', '1000'],
} as const;

const ONE = new Decimal(1);

export function boundedRead(value: unknown, field: keyof typeof BOUNDS): Decimal {
  const number = decimalRead(value, field, FACTOR_DECIMALS);
  const [least, most] = BOUNDS[field];
  if (number.lt(least) || number.gt(most)) failField(field, `Enter ${least} to ${most}`);
  return number;
}

export function cyclesRead(value: unknown): number | null {
  return isBlank(value) ? null : countRead(value, 'stopExecution', 1, CYCLES_MOST);
}

/** The money of each safety order, its fee included. */
export function safetySizes(venue: Venue, terms: DcaTerms): Decimal[] {
  return Array.from({ length: terms.maxSafetyOrders }, (_, index) =>
    terms.safetyOrder.times(terms.amountMultiplier.pow(index)).toDecimalPlaces(venue.moneyDecimals),
  );
}

/** How far below the entry price each safety order stands, in percent. */
export function safetyDepths(terms: DcaTerms): Decimal[] {
  let depth = ZERO;
  return Array.from({ length: terms.maxSafetyOrders }, (_, index) => {
    depth = depth.plus(terms.priceSteps.times(terms.orderMultiplier.pow(index)));
    return depth;
  });
}

export function priceBelow(entry: number, percent: Decimal): number {
  return Math.max(1, ONE.minus(percent.div(100)).times(entry).floor().toNumber());
}

export function takeProfitPrice({ takeProfit }: DcaTerms, average: Decimal | number): number {
  return takeProfit.div(100).plus(1).times(average).ceil().toNumber();
}

export function dcaInvestment(venue: Venue, terms: DcaTerms): Decimal {
  return Decimal.sum(terms.initialOrder, ...safetySizes(venue, terms));
}

/** Refuses terms whose orders the market wouldn't take, or that contradict each other. */
export function dcaCheck(venue: Venue, terms: DcaTerms): DcaTerms {
  const least = new Decimal(venue.market.minTotal);
  const tooSmall = `Enter at least ${venue.moneyWords(least)}`;
  const sizes = safetySizes(venue, terms);
  const depth = safetyDepths(terms).at(-1) ?? ZERO;
  if (terms.initialOrder.lt(least)) failField('initialOrder', tooSmall);
  if (sizes[0]?.lt(least)) failField('safetyOrder', tooSmall);
  if (sizes.at(-1)?.lt(least)) {
    failField('amountMultiplier', `The last order would be below ${venue.moneyWords(least)}`);
  }
  if (depth.gt(100 - 100 / PRICE_REACH)) {
    failField('priceSteps', 'The last order would be too low. Use a smaller step or fewer orders.');
  }
  if (terms.stopLoss?.lte(depth)) {
    const percent = depth.toDecimalPlaces(2, Decimal.ROUND_UP);
    failField('stopLoss', `Must be beyond the last safety order, at ${percent}%`);
  }
  venue.moneyCheck(dcaInvestment(venue, terms), 'maxSafetyOrders');
  return terms;
}

/** A bot may do without safety orders; one that has them needs their size and their step. */
export function dcaTermsRead(venue: Venue, body: Body): DcaTerms {
  const optional = (field: keyof typeof BOUNDS) =>
    isBlank(body[field]) ? null : boundedRead(body[field], field);
  const hasSize = !isBlank(body.safetyOrder) && Number(body.safetyOrder) !== 0;
  const count = isBlank(body.maxSafetyOrders) && !hasSize ? 0 : body.maxSafetyOrders;
  const maxSafetyOrders = countRead(count, 'maxSafetyOrders', hasSize ? 1 : 0, SAFETY_ORDERS_MOST);
  const hasSafety = maxSafetyOrders > 0;
  if (hasSafety && !hasSize) failField('safetyOrder', 'Enter the amount of a safety order');
  if (hasSafety && isBlank(body.priceSteps)) failField('priceSteps', 'Enter the price step');
  return dcaCheck(venue, {
    takeProfit: boundedRead(body.takeProfit, 'takeProfit'),
    initialOrder: venue.moneyRead(body.initialOrder, 'initialOrder'),
    maxSafetyOrders,
    safetyOrder: hasSafety ? venue.moneyRead(body.safetyOrder, 'safetyOrder') : ZERO,
    priceSteps: hasSafety ? boundedRead(body.priceSteps, 'priceSteps') : ZERO,
    amountMultiplier: optional('amountMultiplier') ?? ONE,
    orderMultiplier: optional('orderMultiplier') ?? ONE,
    stopLoss: optional('stopLoss'),
  });
}
