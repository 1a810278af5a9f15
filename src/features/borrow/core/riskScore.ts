import type { TradeCollateralInfo } from '#/features/trade/core/collateral/tradeCollateralInfoQuery';
import { captureException } from '#/shared/capture/core/captureRuntime';
import { convertDecimal } from '#/shared/other/core/convertDecimal';
import { Decimal } from '#/shared/other/decimal';

/** What a half-circle gauge shows. */
export type GaugeScale = {
  gaugePercent: number;
  /** Degrees, 0 to 180. */
  gaugeValue: string;
  /** Where the zones begin, as fractions of the half circle. */
  redZone: string;
  yellowZone: string;
};

type MarginInfo = Partial<Pick<TradeCollateralInfo, 'marginFraction' | 'mmf'>> | undefined;

export const GAUGE_DEGREES = 180;
const STEEPNESS = 4;
/** The margin fraction of an account without debt. */
const UNBOUNDED = '1e21';

/** 180 for an account that has nothing left, and nearer to 0 the better its debt is covered. */
function angleOf(fraction: Decimal.Value): number {
  return GAUGE_DEGREES - (Math.atan(STEEPNESS * Number(fraction)) * 2 * GAUGE_DEGREES) / Math.PI;
}

function cut(value: Decimal | number): Decimal {
  const decimal = convertDecimal(value);
  if (!decimal) captureException(new Error(`The risk gauge got ${value}`));
  return (decimal ?? new Decimal(0)).toDecimalPlaces(2);
}

export function marginFractionMake(info: MarginInfo) {
  const fraction = convertDecimal(info?.marginFraction) ?? new Decimal(0);
  const MMF = info?.mmf || '0';
  return {
    percent: fraction.eq(UNBOUNDED) ? '∞' : `${cut(fraction.times(100)).toFixed()}%`,
    IMF: Decimal.mul(MMF, 2).toFixed(),
    MMF,
  };
}

/** The pointer reaches yellow at twice the maintenance fraction, and red at that fraction. */
export function riskScoreMake(info: MarginInfo): GaugeScale {
  const { IMF, MMF } = marginFractionMake(info);
  const fraction = convertDecimal(info?.marginFraction);
  const hasDebt = fraction && !fraction.isZero() && !fraction.eq(UNBOUNDED);
  const angle = cut(hasDebt ? angleOf(fraction) : 0);
  return {
    gaugePercent: cut(angle.times(100).div(GAUGE_DEGREES)).toNumber(),
    gaugeValue: angle.toFixed(),
    redZone: cut(angleOf(MMF) / GAUGE_DEGREES).toFixed(),
    yellowZone: cut(angleOf(IMF) / GAUGE_DEGREES).toFixed(),
  };
}
