// The plans on offer. All percents are those of a year.
import { DAY } from '../../engine/clock';
import { Decimal } from '../../engine/decimal';
import { noise, seedOf } from '../../engine/market/noise';

export const YEAR = 365 * DAY;

/** Interest is cut to so many decimals when it is paid. */
export const DECIMALS = 8;

/** The last band of a plan has no end. */
type Band = { percent: string; upTo?: string };

export type FixedPlan = {
  id: string;
  ticker: string;
  days: number;
  /** One band when the whole deposit earns one rate. */
  bands: Band[];
  min: string;
  max: string;
  /** Holders of the token earn more. */
  hasBonus: boolean;
  /** What closing early costs, of the deposit; null when there are no periodic payouts. */
  periodicFeePercent: string | null;
  bandVersion: number;
  termsVersion: number;
  /** `taken` is what people outside this exchange's accounts have put in. */
  special?: { endsAt: number; capacity: string; taken: string };
};

export type FlexPlan = { id: string; ticker: string; percent: string; min: string; max: string };

/** A currency's percent for 30 days, its bounds, and its early unlock fee. */
type Row = [ticker: string, percent: string, min: string, max: string, fee: string];

const ROWS: Row[] = [
  ['USDT', '7', '50', '500000', '0.5'],
  ['USDC', '6.5', '50', '500000', '0'],
  ['BTC', '2', '0.001', '10', '0.1'],
  ['ETH', '3', '0.02', '200', '0.2'],
  ['SOL', '5', '0.25', '3000', '0.3'],
  ['XAUT', '2.5', '0.02', '200', '0.1'],
  ['XRP', '2.4', '20', '200000', '0.1'],
  ['ADA', '3.2', '50', '500000', '0.2'],
  ['TON', '4', '10', '100000', '0.2'],
  ['DOT', '8', '5', '80000', '0.5'],
  ['TRX', '3.6', '200', '2000000', '0.2'],
  ['DOGE', '1.6', '150', '1500000', '0.1'],
];

/** Each term in days, and how much more it pays than the shortest. */
const TERMS = [
  [30, '1'],
  [90, '1.15'],
  [180, '1.3'],
  [360, '1.5'],
] as const;

const DEPARTURES: Record<string, Partial<FixedPlan>> = {
  'usdt-90': {
    bands: [{ percent: '12', upTo: '1000' }, { percent: '8', upTo: '3000' }, { percent: '5' }],
    hasBonus: false,
  },
  'usdt-180': {
    bands: [{ percent: '13', upTo: '500' }, { percent: '9', upTo: '5000' }, { percent: '6' }],
  },
};

const WITH_BONUS = new Set(['USDT', 'BTC', 'ETH']);

const SPECIALS = [
  { ticker: 'USDT', days: 14, percent: '24', min: '100', max: '1000', capacity: '500000' },
  { ticker: 'SOL', days: 21, percent: '16', min: '0.5', max: '25', capacity: '8000' },
  { ticker: 'BTC', days: 7, percent: '9', min: '0.001', max: '0.05', capacity: '20' },
];

export function fixedPlansMake(now: number): FixedPlan[] {
  const versions = { bandVersion: 1, termsVersion: 1 };
  const regular = ROWS.flatMap(([ticker, percent, min, max, fee]) =>
    TERMS.map(([days, factor]): FixedPlan => {
      const id = `${ticker.toLowerCase()}-${days}`;
      return {
        id,
        ticker,
        days,
        bands: [{ percent: new Decimal(percent).times(factor).toDecimalPlaces(2).toFixed() }],
        min,
        max,
        hasBonus: WITH_BONUS.has(ticker),
        periodicFeePercent: days > 30 ? fee : null,
        ...versions,
        ...DEPARTURES[id],
      };
    }),
  );
  const specials = SPECIALS.map(
    ({ capacity, percent, ...plan }, index): FixedPlan => ({
      ...plan,
      id: `${plan.ticker.toLowerCase()}-special`,
      bands: [{ percent }],
      hasBonus: false,
      periodicFeePercent: null,
      ...versions,
      special: {
        endsAt: (Math.floor(now / DAY) + 10 + 6 * index) * DAY,
        capacity,
        taken: new Decimal(capacity)
          .times(72 - 21 * index)
          .div(100)
          .toFixed(),
      },
    }),
  );
  return [...regular, ...specials];
}

export const FLEX_PLANS: FlexPlan[] = ROWS.map(([ticker, percent, min, max]) => ({
  id: `${ticker.toLowerCase()}-flex`,
  ticker,
  percent: new Decimal(percent).times('0.7').toFixed(),
  min,
  max,
}));

/** A flexible plan's rate at a moment, as a fraction. It drifts a little from day to day. */
export function flexRateAt({ percent, ticker }: FlexPlan, moment: number): Decimal {
  const day = Math.floor(moment / DAY);
  const week = [0, 1, 2, 3, 4, 5, 6].map((back) => noise(seedOf(ticker), day - back));
  const drift = Decimal.sum(...week)
    .div(week.length)
    .minus('0.5')
    .times('0.6');
  return drift.plus(1).times(percent).div(100).toDecimalPlaces(4);
}
