import { Decimal } from '#/shared/other/decimal';

type ChartRange = { intervalY: number; maxY: number; minY: number };

/** Multiples of four divide evenly into the four steps of an axis. */
const ROUNDING_STEP = 4;

export const CHART_RANGE_EMPTY: ChartRange = { intervalY: 4000, maxY: 12000, minY: -12000 };

/** The next round number away from zero, so that the whole curve stays in the chart. */
function roundOutwards(value: number): number {
  const exact = new Decimal(value);
  if (exact.isZero()) return 0;
  const unit = exact.e === 0 ? new Decimal(1) : new Decimal(10).pow(exact.e - 1).mul(ROUNDING_STEP);
  return exact.div(unit).toDecimalPlaces(0, Decimal.ROUND_UP).mul(unit).toNumber();
}

/** The y range for data with these extremes, with room on the other side of zero. */
export function getDistance(max: number, min: number): ChartRange {
  if (max === 0 && min === 0) return CHART_RANGE_EMPTY;
  if ((max > 0 && min < 0) || (max < 0 && min > 0)) {
    return rangeAcrossZero(roundOutwards(Math.max(max, min)), roundOutwards(Math.min(max, min)));
  }
  const extreme = roundOutwards(Math.max(Math.abs(max), Math.abs(min)));
  const intervalY = extreme / 4;
  return max > 0
    ? { intervalY, maxY: extreme, minY: -extreme / 2 }
    : { intervalY, maxY: extreme / 2, minY: -extreme };
}

/** The shorter side gets at least half of the longer one. */
function rangeAcrossZero(top: number, bottom: number): ChartRange {
  const depth = -bottom;
  const maxY = sideAgainst(top, depth);
  const minY = -sideAgainst(depth, top);
  return { intervalY: (maxY - minY) / 6, maxY, minY };
}

function sideAgainst(side: number, other: number): number {
  if (side > other) return side;
  return side > other / 2 ? other : other / 2;
}
