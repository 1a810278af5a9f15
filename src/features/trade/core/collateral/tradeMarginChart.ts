/*
 * Turns margin tiers into what a chart with a logarithmic axis of position values needs: curves
 * for leverage and maintenance rate, ticks and axis ends. The window is derived first from the
 * tiers, and the points, the ticks of position values and the hover all stay within it. The tiers
 * must come in ascending order, because the first and the last one set the window. The hover uses
 * the same rounding as the samples, so a pointed-at value falls on the same grid as the curve.
 */
import type { Decimal } from '#/shared/other/decimal';
import {
  TRADE_BRACKETS_LEVERAGE_DEFAULT,
  type TradeMarginChartTier,
  tradeMarginChartMmr,
  tradeMarginChartTierAt,
  tradeMarginChartTierInitialMargin,
  tradeMarginChartTierMaintenanceMargin,
} from './tradeMarginTiers';

/** Sampled and pointed-at position values are multiples of this. */
const TRADE_MARGIN_CHART_NOTIONAL_STEP = 1000;
export const TRADE_MARGIN_CHART_MMR_AXIS_MAX = 0.035;

const SAMPLE_STEPS = 1000;
/** Shares of a logarithmic axis that are added above its largest value. */
const WINDOW_HEADROOM = 0.05;
const LEVERAGE_HEADROOM = 0.12;
const MMR_AXIS_STEP = 0.01;
const MMR_AXIS_START_MAX = 0.025;
const TICK_TOLERANCE = 1e-9;

type Tiers = TradeMarginChartTier[];
type Point = [notional: number, value: number];

/** The position values that the chart shows. */
type TradeMarginChartWindow = { min: number; max: number; axisMax: number };

export type TradeMarginChartData = {
  tiers: Tiers;
  window: TradeMarginChartWindow;
  leverageTicks: number[];
  leverageAxisMax: number;
  leveragePoints: Point[];
  mmrAxisMin: number;
  mmrPoints: Point[];
  notionalTicks: number[];
};

type TradeMarginChartHoverInfo = {
  notional: number;
  leverage: number;
  initialMargin: Decimal;
  maintenanceMargin: Decimal;
  mmr: number;
};

/** The value at a share of the way from one value to another, on a logarithmic scale. */
function logBetween(from: number, to: number, share: number): number {
  return 10 ** (Math.log10(from) + (Math.log10(to) - Math.log10(from)) * share);
}

function clamp(value: number, min: number, max: number): number {
  return Math.min(Math.max(value, min), max);
}

function gridRound(notional: number, { max }: TradeMarginChartWindow): number {
  const step = TRADE_MARGIN_CHART_NOTIONAL_STEP;
  // 1,499 becomes 1,000, and 400 would round to 0 but is raised to one step, which keeps later
  // divisions by the value defined. The end of the window may lie off the grid, and it wins over
  // the step if it is smaller.
  return clamp(Math.round(notional / step) * step, step, max);
}

function tradeMarginChartWindow(tiers: Tiers): TradeMarginChartWindow | undefined {
  if (tiers.length === 0) return undefined;
  // A logarithmic axis can't start at zero, so it starts at a hundredth of the first tier's end,
  // but at 1 or more. Tiers ending at 50,000 and 5,000,000 give a window from 500, four powers of
  // ten wide; 5 % more of that width puts axisMax near 7.9 million.
  const min = Math.max(1, tiers[0]!.max / 100);
  const { max } = tiers.at(-1)!;
  return max > min ? { min, max, axisMax: logBetween(min, max, 1 + WINDOW_HEADROOM) } : undefined;
}

function tradeMarginChartSamples(window: TradeMarginChartWindow): number[] {
  const samples = Array.from({ length: SAMPLE_STEPS + 1 }, (_, step) =>
    gridRound(logBetween(window.min, window.max, step / SAMPLE_STEPS), window),
  );
  // Samples are evenly spaced on the logarithmic axis, so at its low end many round to the same
  // multiple and are dropped here.
  return [...new Set(samples)];
}

/** The curve passes through the ends of the tiers, where it bends. */
function tradeMarginChartMmrPoints(tiers: Tiers, window: TradeMarginChartWindow): Point[] {
  const ends = tiers.map(({ max }) => max).filter((end) => end >= window.min && end <= window.max);
  // The ends are appended after the samples, so the values need sorting again, by number rather
  // than as text.
  return [...new Set([...tradeMarginChartSamples(window), ...ends])]
    .sort((a, b) => a - b)
    .flatMap((notional): Point[] => {
      const mmr = tradeMarginChartMmr(tiers, notional);
      return mmr === undefined ? [] : [[notional, mmr]];
    });
}

/** A step for each tier. */
function tradeMarginChartLeveragePoints(tiers: Tiers, window: TradeMarginChartWindow): Point[] {
  // Two points of equal leverage make a flat stretch. A first tier from 0 to 50,000 is cut to
  // start at the window's 500.
  return tiers
    .filter(({ max }) => max >= window.min)
    .flatMap(({ leverage, max, min }): Point[] => [
      [Math.max(min, window.min), leverage],
      [max, leverage],
    ]);
}

/** The powers of ten in the window. */
function tradeMarginChartNotionalTicks({ min, max }: TradeMarginChartWindow): number[] {
  const ticks: number[] = [];
  // The tolerance keeps a power of ten at the very start of the window when its logarithm comes
  // out slightly above a whole number. A window from 500 to 5,000,000 gets 1,000 up to 1,000,000.
  for (let power = Math.ceil(Math.log10(min) - TICK_TOLERANCE); 10 ** power <= max; power += 1) {
    ticks.push(10 ** power);
  }
  return ticks;
}

function tradeMarginChartLeverageAxisMax(leverageTicks: number[]): number {
  if (leverageTicks.length === 0) return TRADE_BRACKETS_LEVERAGE_DEFAULT;
  const [low, high] = [Math.min(...leverageTicks), Math.max(...leverageTicks)];
  // A single leverage spans no range that could be extended, so it is enlarged directly: 20 gives
  // 22.4. From 10 to 100 the axis ends near 132.
  return high > low ? logBetween(low, high, 1 + LEVERAGE_HEADROOM) : high * (1 + LEVERAGE_HEADROOM);
}

function tradeMarginChartMmrAxisMin([first]: Tiers): number {
  // Rounds the first tier's rate down to a whole step: 0.013 gives 0.01 and 0.004 gives 0. The cap
  // of 0.025 keeps the start below the axis maximum.
  const start = first?.maintenanceRate.div(MMR_AXIS_STEP).floor().times(MMR_AXIS_STEP);
  return Math.min(start?.toNumber() ?? 0, MMR_AXIS_START_MAX);
}

export function tradeMarginChartDataMake(tiers: Tiers): TradeMarginChartData | undefined {
  const window = tradeMarginChartWindow(tiers);
  if (!window) return undefined;
  // Sorts the mapped copy, so the tiers keep their own order.
  const leverageTicks = tiers.map(({ leverage }) => leverage).sort((a, b) => a - b);
  return {
    tiers,
    window,
    leverageTicks,
    leverageAxisMax: tradeMarginChartLeverageAxisMax(leverageTicks),
    leveragePoints: tradeMarginChartLeveragePoints(tiers, window),
    mmrAxisMin: tradeMarginChartMmrAxisMin(tiers),
    mmrPoints: tradeMarginChartMmrPoints(tiers, window),
    notionalTicks: tradeMarginChartNotionalTicks(window),
  };
}

/** The terms of the position that the user points at. */
export function tradeMarginChartHover(
  { tiers, window }: TradeMarginChartData,
  pointed: number,
): TradeMarginChartHoverInfo | undefined {
  if (!Number.isFinite(pointed)) return undefined;
  // Pointing outside the window counts as pointing at its edge. With a start of 500, a pointed 100
  // becomes 500 and is then rounded to 1,000.
  const notional = gridRound(clamp(pointed, window.min, window.max), window);
  const tier = tradeMarginChartTierAt(tiers, notional);
  if (!tier) return undefined;
  const maintenanceMargin = tradeMarginChartTierMaintenanceMargin(tier, notional);
  return {
    notional,
    leverage: tier.leverage,
    initialMargin: tradeMarginChartTierInitialMargin(tier, notional),
    maintenanceMargin,
    mmr: maintenanceMargin.div(notional).toNumber(),
  };
}
