// The rules by which strategies trade, and what they would have made of the past.
import type { CognaraEstimate } from '#/features/cognara/core/api/cognaraCards';
import { DAY, HOUR } from '../../engine/clock';
import { Decimal } from '../../engine/decimal';
import type { Phrase } from '../../engine/languages';
import type { Market } from '../../engine/markets';
import type { PricePath } from '../../engine/pricePath';
import { feesOf } from '../../engine/trading/fees';

/** 1 is long, −1 short. */
export type Direction = 1 | -1;

type Rule = {
  title: string;
  /** What has to happen before it opens a position. */
  waitsFor: Phrase;
  /** From the entry price, as shares of it. */
  takeProfit: number;
  stopLoss: number;
  /** At 1 it buys, at −1 it sells; `past` gives the price so many hours ago. */
  strength: (price: number, past: (hours: number) => number) => number;
};

/**
 * Four samples six hours apart stand for the day; the current price isn't among them.
 */
const lastDay = (past: (hours: number) => number) => [6, 12, 18, 24].map(past);

/**
 * `satisfies` checks each entry but keeps the literal keys, from which `RuleName` is derived.
 */
export const RULES = {
  trend: {
    title: 'Trend',
    waitsFor: {
      en: 'It waits for a move of 2% within a day, to follow it.',
      uk: 'Чекає на рух ціни на 2% за добу, щоб піти за ним.',
      zh: '等待一天内 2% 的波动，以顺势交易。',
    },
    takeProfit: 0.04,
    stopLoss: 0.025,
    // A price of 102 against 100 a day ago gives 0.02 / 0.02 = 1, just enough to buy; 97 gives
    // −1.5 and sells.
    strength: (price, past) => (price / past(24) - 1) / 0.02,
  },
  range: {
    title: 'Range',
    waitsFor: {
      en: 'It waits for the price to stray 1.5% from its daily average, to trade the way back.',
      uk: 'Чекає, доки ціна відхилиться на 1,5% від середньої за добу, щоб торгувати на поверненні.',
      zh: '等待价格偏离日均价 1.5%，以交易其回归。',
    },
    takeProfit: 0.02,
    stopLoss: 0.05,
    strength: (price, past) => {
      const prices = lastDay(past);
      // Positive below the average, as this rule bets on the return: 98 against an average of 100
      // gives 0.02 / 0.015 ≈ 1.33, a buy.
      return (1 - (price * prices.length) / prices.reduce((sum, each) => sum + each)) / 0.015;
    },
  },
  breakout: {
    title: 'Breakout',
    waitsFor: {
      en: 'It waits for the price to break 1% out of the last day’s range.',
      uk: 'Чекає, доки ціна вийде на 1% за межі діапазону останньої доби.',
      zh: '等待价格突破前一日区间 1%。',
    },
    takeProfit: 0.03,
    stopLoss: 0.015,
    strength: (price, past) => {
      const prices = lastDay(past);
      const [low, high] = [Math.min(...prices) * 0.99, Math.max(...prices) * 1.01];
      // Maps the widened range onto −1 to 1. Samples from 100 to 104 give bounds of 99 and 105.04,
      // and a price of 105.04 comes to 6.04 / 6.04 = 1. The 1% margins keep the divisor above zero
      // even when all samples are equal.
      return (2 * price - low - high) / (high - low);
    },
  },
} satisfies Record<string, Rule>;

export type RuleName = keyof typeof RULES;

/** A rule on a futures market. */
export type Plan = { rule: RuleName; market: Market };

/** A strategy looks at its market so often. */
export const STEP = HOUR;
/** No rule looks back more hours than this. */
const LOOK_BACK = 24;
const BACKTEST_DAYS = 30;
/**
 * Counted in steps: with hourly steps, a point every half day, or 61 points over 30 days with both
 * ends.
 */
const CURVE_EVERY = 12;
/** A position that has lost this share of the capital counts as liquidated. */
const LIQUIDATION = 0.9;

export const planName = ({ market, rule }: Plan) => `${market.stock} ${RULES[rule].title}`;

/**
 * `at` is in milliseconds, while the price path takes seconds.
 */
export function strengthAt({ market, rule }: Plan, price: number, at: number, prices: PricePath) {
  return RULES[rule].strength(price, (hours) =>
    prices.priceAt(market.stock, (at - hours * HOUR) / 1000),
  );
}

/**
 * A strength of exactly 1 or −1 already opens; anything weaker means staying out.
 */
export function directionOf(strength: number): Direction | undefined {
  if (Math.abs(strength) < 1) return undefined;
  return strength > 0 ? 1 : -1;
}

type Backtest = CognaraEstimate & { maxAdverseMovePct: string };

const percentText = (share: number) => new Decimal(share).times(100).toDecimalPlaces(2).toFixed();

/** Runs a plan over the latest 30 days. A simulation: no money depends on its floats. */
export function backtest(
  plan: Plan,
  leverage: number,
  capital: Decimal,
  now: number,
  prices: PricePath,
): Backtest {
  const { stopLoss, strength, takeProfit } = RULES[plan.rule];
  const fee = Number(feesOf(plan.market).takerFee);
  const steps = (BACKTEST_DAYS * DAY) / STEP;
  // Rounded down to a whole step, so runs within the same hour read the same prices.
  const start = (Math.floor(now / STEP) - steps) * STEP;
  // Holds 24 + 720 + 1 = 745 prices. The first 24 lie before the start, so that a rule can look
  // back a full day from step 0.
  const path = Array.from({ length: LOOK_BACK + steps + 1 }, (_, index) =>
    prices.priceAt(plan.market.stock, (start + (index - LOOK_BACK) * STEP) / 1000),
  );
  const curve: Backtest['curve'] = [];
  const results: number[] = [];
  let position: { direction: Direction; entry: number } | undefined;
  // `closed` is the equity after the last finished trade, and `equity` adds the open position to
  // it. Both are shares of the capital, starting at 1.
  let [closed, equity, peak, drawdown, adverse] = [1, 1, 1, 0, 0];

  for (let step = 0; step <= steps; step += 1) {
    const date = start + step * STEP;
    const past = (hours: number) => path[LOOK_BACK + step - hours]!;
    const price = past(0);
    if (position) {
      const free = (price / position.entry - 1) * position.direction;
      // Between two hourly prices the market may jump past a guard, so the move is cut to the
      // guard, as if filled there.
      const move = Math.min(Math.max(free, -stopLoss), takeProfit);
      adverse = Math.max(adverse, -move);
      // The fee is paid on entry and exit. A move of 0.04 with a fee of 0.0005 at leverage 2 gives
      // 1 + 0.039 × 2 = 1.078. The floor of 0 keeps a loss from exceeding the capital.
      equity = closed * Math.max(1 + (move - 2 * fee) * leverage, 0);
      // The two differ only when a guard cut the move, which is what ends the trade. The next
      // entry waits for the following step.
      if (move !== free) {
        results.push(move);
        closed = equity;
        position = undefined;
      }
    } else if (closed > 0) {
      const direction = directionOf(strength(price, past));
      position = direction && { direction, entry: price };
    }
    peak = Math.max(peak, equity);
    drawdown = Math.max(drawdown, 1 - equity / peak);
    if (step % CURVE_EVERY === 0) curve.push({ date, value: capital.times(equity).toFixed(2) });
  }
  // A position still open at the end counts in the profit but not in the win rate. Dividing by at
  // least 1 makes the win rate 0 when no trade has finished.
  return {
    curve,
    liquidationRisk: Math.max(adverse * leverage, drawdown) >= LIQUIDATION,
    maxAdverseMovePct: percentText(adverse),
    maxDrawdownPct: percentText(drawdown),
    pnlPct: percentText(equity - 1),
    runningTimeDays: BACKTEST_DAYS,
    winRatePct: percentText(results.filter((move) => move > 0).length / (results.length || 1)),
  };
}
