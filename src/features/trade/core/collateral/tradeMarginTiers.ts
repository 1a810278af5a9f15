import { formatNumber } from '#/shared/localization/formatNumber';
import { formatPercent } from '#/shared/localization/formatPercent';
import { convertDecimal } from '#/shared/other/core/convertDecimal';
import { Decimal } from '#/shared/other/decimal';
import { LEVERAGE_LIST } from './leverage';
import type { TradeBrackets, TradeBracketsValue } from './tradeBrackets';

/** Where the account's own leverage can't be had. */
export const TRADE_BRACKETS_LEVERAGE_DEFAULT = 100;

type TradeBracketsEntry = {
  leverage: number;
  min: TradeBracketsValue;
  max: TradeBracketsValue;
  /** In percent. */
  mmrAtMin: TradeBracketsValue;
  mmrAtMax: TradeBracketsValue;
};

/** The brackets that can be read and that a leverage allows, the highest leverage first. */
export function tradeBracketsEntries(
  { brackets, mmrs }: TradeBrackets,
  maxLeverage: number,
): TradeBracketsEntry[] {
  return Object.entries(brackets)
    .flatMap(([key, [min, max]]) => {
      const rates = mmrs[key];
      const leverage = Number(key);
      if (!rates || !(leverage > 0 && leverage <= maxLeverage)) return [];
      const [mmrAtMin, mmrAtMax] = rates;
      const [from, to, rate] = [min, max, mmrAtMax].map((value) => convertDecimal(value));
      return from && to && rate && from.lessThan(to)
        ? [{ leverage, min, max, mmrAtMin, mmrAtMax }]
        : [];
    })
    .sort((a, b) => b.leverage - a.leverage);
}

/** The position values above `min` and up to `max`. Money is in quote currency. */
export type TradeMarginChartTier = {
  leverage: number;
  min: number;
  max: number;
  /** The margins of a position that is worth `min`, and what each further unit adds to them. */
  initialAtMin: Decimal;
  initialRate: Decimal;
  maintenanceAtMin: Decimal;
  maintenanceRate: Decimal;
};

export function tradeMarginChartTiersMake(
  brackets: TradeBrackets,
  maxLeverage: number,
): TradeMarginChartTier[] {
  let initial = new Decimal(0);
  let maintenance = new Decimal(0);
  return tradeBracketsEntries(brackets, maxLeverage).map(({ leverage, mmrAtMax, ...range }) => {
    const [min, max] = [Number(range.min), Number(range.max)];
    const width = new Decimal(max).minus(min);
    // The rate never falls from one tier to the next.
    const rate = Decimal.max(new Decimal(mmrAtMax).div(100), min > 0 ? maintenance.div(min) : 0);
    const maintenanceAtMax = rate.times(max);
    const tier = {
      leverage,
      min,
      max,
      initialAtMin: initial,
      initialRate: new Decimal(1).div(leverage),
      maintenanceAtMin: maintenance,
      maintenanceRate: maintenanceAtMax.minus(maintenance).div(width),
    };
    initial = initial.plus(width.div(leverage));
    maintenance = maintenanceAtMax;
    return tier;
  });
}

export function tradeMarginChartTierAt(
  tiers: TradeMarginChartTier[],
  notional: number,
): TradeMarginChartTier | undefined {
  return tiers.find(({ min, max }) => min < notional && notional <= max);
}

export function tradeMarginChartTierInitialMargin(
  { initialAtMin, leverage, min }: TradeMarginChartTier,
  notional: number,
): Decimal {
  // A third has no exact rate: 3,000 times it would be cut to 999.99.
  return initialAtMin.plus(new Decimal(notional).minus(min).div(leverage));
}

export function tradeMarginChartTierMaintenanceMargin(
  { maintenanceAtMin, maintenanceRate, min }: TradeMarginChartTier,
  notional: number,
): Decimal {
  // Likewise the slope may be a hair too low.
  return maintenanceAtMin
    .plus(new Decimal(notional).minus(min).times(maintenanceRate))
    .toSignificantDigits(18, Decimal.ROUND_HALF_UP);
}

/** The maintenance margin as a share of the position's value. */
export function tradeMarginChartMmr(
  tiers: TradeMarginChartTier[],
  notional: number,
): number | undefined {
  const tier = notional > 0 ? tradeMarginChartTierAt(tiers, notional) : undefined;
  return tier && tradeMarginChartTierMaintenanceMargin(tier, notional).div(notional).toNumber();
}

export const TRADE_COLLATERAL_BRACKETS_LEVERAGES = LEVERAGE_LIST.map(Number).reverse();

/** What a bracket's card shows. */
export type TradeCollateralBracketsTier = Omit<TradeBracketsEntry, 'mmrAtMin'> & {
  mmrAtMin?: TradeBracketsValue;
};

export function tradeCollateralBracketsTiersMake(
  brackets: TradeBrackets,
  leverage: number,
): TradeCollateralBracketsTier[] {
  return tradeBracketsEntries(brackets, leverage).map((entry) =>
    entry.leverage === leverage ? { ...entry, mmrAtMin: undefined } : entry,
  );
}

export function tradeCollateralBracketsRangeFormat(
  min: TradeBracketsValue,
  max: TradeBracketsValue,
): string {
  return `${formatNumber(min)}-${formatNumber(max)}`;
}

/** "0.5-1%", or one rate where both ends read alike. */
export function tradeCollateralBracketsMmrFormat(tier: TradeCollateralBracketsTier): string {
  const format = (rate: TradeBracketsValue) =>
    formatPercent(rate, { prec: 4, symbolIsShown: false });
  const to = format(tier.mmrAtMax);
  const from = convertDecimal(tier.mmrAtMin) ? format(tier.mmrAtMin!) : to;
  return from === to ? `${to}%` : `${from}-${to}%`;
}
