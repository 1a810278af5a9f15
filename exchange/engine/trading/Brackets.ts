import { Decimal } from '../decimal';
import type { Market } from '../markets';

/** The part of a position's value above `min` and up to `max`, in USDT. */
type Bracket = {
  leverage: number;
  min: Decimal;
  max: Decimal;
  /** The initial and the maintenance margin of a position that is worth `min`. */
  initialAtMin: Decimal;
  maintenanceAtMin: Decimal;
  /** The maintenance margin as a share of the whole position, at both ends. */
  rateAtMin: Decimal;
  rateAtMax: Decimal;
  /** What each further USDT adds to the maintenance margin. */
  slope: Decimal;
};

/** Up to which value a leverage goes on the deepest markets, and the maintenance rate there. */
const LADDER: [leverage: number, max: number, rate: string][] = [
  [100, 600_000, '0.005'],
  [50, 2_000_000, '0.01'],
  [20, 5_000_000, '0.015'],
  [10, 10_000_000, '0.02'],
  [5, 20_000_000, '0.025'],
  [3, 40_000_000, '0.03'],
  [2, 70_000_000, '0.0325'],
  [1, 100_000_000, '0.035'],
];
/** Markets that allow less than the highest leverage have brackets of this share of the size. */
const SHALLOW = '0.1';
const ZERO = new Decimal(0);

/** What an account's leverage can be. */
export const LEVERAGES = LADDER.map(([leverage]) => leverage);

/** The share of a small position's value that must be covered. */
function maintenanceRate({ maxLeverage }: Market): Decimal {
  return new Decimal(1).div(maxLeverage).div(2);
}

/**
 * What a position on a market needs at a leverage: the larger it grows, the less leverage each
 * further part of it gets. The last bracket's terms go on beyond its end.
 */
export class Brackets {
  private static readonly made = new Map<string, Brackets>();
  readonly list: Bracket[] = [];

  static of(market: Market, leverage: number): Brackets {
    const allowed = Math.min(leverage, market.maxLeverage);
    const key = `${market.kind} ${market.maxLeverage} ${allowed}`;
    const brackets = Brackets.made.get(key) ?? new Brackets(market, allowed);
    Brackets.made.set(key, brackets);
    return brackets;
  }

  private constructor(market: Market, allowed: number) {
    const steps = LADDER.filter(([leverage]) => leverage <= allowed);
    const scale = market.maxLeverage < LEVERAGES[0]! ? SHALLOW : 1;
    // Margin trading has the same terms at every size.
    for (const [leverage, end, rate] of market.kind === 'spot' ? steps.slice(0, 1) : steps) {
      const before = this.list.at(-1);
      const min = before?.max ?? ZERO;
      const max = new Decimal(end).times(scale);
      const rateAtMin = before?.rateAtMax ?? maintenanceRate(market);
      const rateAtMax = before ? Decimal.max(rate, rateAtMin) : rateAtMin;
      const maintenanceAtMin = min.times(rateAtMin);
      this.list.push({
        leverage,
        min,
        max,
        initialAtMin: before ? this.initial(min) : ZERO,
        maintenanceAtMin,
        rateAtMin,
        rateAtMax,
        slope: max.times(rateAtMax).minus(maintenanceAtMin).div(max.minus(min)),
      });
    }
  }

  /** The margin that a position of this value keeps busy. */
  initial(value: Decimal): Decimal {
    const { initialAtMin, leverage, min } = this.at(value);
    return initialAtMin.plus(value.minus(min).div(leverage));
  }

  /** What must cover a position of this value, or it is closed by force. */
  maintenance(value: Decimal): Decimal {
    const { maintenanceAtMin, min, slope } = this.at(value);
    return maintenanceAtMin.plus(value.minus(min).times(slope));
  }

  /** How much value `free` money adds to what is `held`, when a fee is paid on it. */
  affordable(held: Decimal, free: Decimal, feeRate: Decimal | string): Decimal {
    const budget = free.plus(this.initial(held)).plus(held.times(feeRate));
    const value = this.solve(({ initialAtMin, leverage, min }) => {
      const cost = new Decimal(1).div(leverage).plus(feeRate);
      return budget.minus(initialAtMin).minus(min.times(feeRate)).div(cost).plus(min);
    });
    return Decimal.max(value.minus(held), 0);
  }

  /** What one more USDT of value adds to the maintenance margin. */
  maintenanceSlope(value: Decimal): Decimal {
    return this.at(value).slope;
  }

  private at(value: Decimal): Bracket {
    return this.list.find(({ max }) => value.lte(max)) ?? this.list.at(-1)!;
  }

  /** The first answer that lies within the bracket on whose terms it was reckoned. */
  private solve(reckon: (bracket: Bracket) => Decimal): Decimal {
    return reckon(this.list.find((each) => reckon(each).lte(each.max)) ?? this.list.at(-1)!);
  }
}
