import {
  MiningPoolAlertType,
  MiningPoolHashrateUnit,
  MiningPoolPayoutScheme,
} from '#/shared/api/core/enums/miningPoolEnums';
import { captureException } from '#/shared/capture/core/captureRuntime';
import { formatMoney } from '#/shared/localization/formatAmount';
import { FORMAT_MISSING, formatNumber } from '#/shared/localization/formatNumber';
import { convertDecimal } from '#/shared/other/core/convertDecimal';
import { Decimal } from '#/shared/other/decimal';
import type { MiningPoolReward } from './api/miningPoolRewards';
import type { MiningPoolWorker } from './api/miningPoolWorkers';

const UNITS = Object.values(MiningPoolHashrateUnit);

export const MINING_POOL_CALCULATOR_UNIT = MiningPoolHashrateUnit.TeraHash;
export const MINING_POOL_ALERT_UNIT = MiningPoolHashrateUnit.TeraHash;
const MINING_POOL_ALERT_DEFAULT_PERCENT = 70;

export function miningPoolHashrateNormalize(
  value: Decimal.Value,
  unit: MiningPoolHashrateUnit,
  source: MiningPoolHashrateUnit = MiningPoolHashrateUnit.Hash,
): Decimal {
  return new Decimal(1000).pow(UNITS.indexOf(source) - UNITS.indexOf(unit)).times(value);
}

/** The largest unit in which the value is at least 1. */
export function miningPoolHashrateUnitDerive(value: Decimal.Value): MiningPoolHashrateUnit {
  return (
    UNITS.findLast((unit) => miningPoolHashrateNormalize(value, unit).gte(1)) ??
    MiningPoolHashrateUnit.Hash
  );
}

export function miningPoolHashrateUnitFormat(unit: MiningPoolHashrateUnit): string {
  return `${unit.toUpperCase()}/s`;
}

export function miningPoolHashrateParts(value: string): [number: string, unit: string] {
  const unit = miningPoolHashrateUnitDerive(value);
  return [
    formatNumber(miningPoolHashrateNormalize(value, unit).toFixed(), { prec: 2 }),
    miningPoolHashrateUnitFormat(unit),
  ];
}

export function miningPoolHashrateText(value: string | undefined): string {
  return value == null ? FORMAT_MISSING : miningPoolHashrateParts(value).join(' ');
}

export function miningPoolRewardAmountRound(
  value: string | number | null | undefined,
): Decimal | undefined {
  const amount = convertDecimal(value);
  if (!amount && value != null)
    captureException(new Error(`miningPoolRewardAmountRound: failed to parse "${value}"`));
  return amount?.toDecimalPlaces(8, Decimal.ROUND_HALF_UP);
}

/** Whose currency isn't told is still so much. */
export function miningPoolAmountText(amount: string | undefined, ticker?: string): string {
  const rounded = miningPoolRewardAmountRound(amount)?.toFixed();
  return ticker ? formatMoney(rounded, ticker) : formatNumber(rounded);
}

export function miningPoolRewardSchemeFormat(scheme?: MiningPoolPayoutScheme): string {
  return scheme?.toUpperCase() ?? FORMAT_MISSING;
}

export function miningPoolRewardIsPerBlock({
  rewardSchema,
}: Pick<MiningPoolReward, 'rewardSchema'>): boolean {
  return rewardSchema === MiningPoolPayoutScheme.Pplns;
}

/** A day's earning of a hashrate in TH/s. */
export function miningPoolCalculatorEstimate(
  { fppsHashRate }: { fppsHashRate?: string },
  hashrate: string,
): string | undefined {
  if (!fppsHashRate) return undefined;
  return convertDecimal(hashrate || 0)
    ?.times(fppsHashRate)
    .toFixed();
}

/** Each type keeps a value of its own: percent, and TH/s. */
export type MiningPoolAlertValues = Record<MiningPoolAlertType, string> & {
  type: MiningPoolAlertType;
};

export function miningPoolAlertCreateInitialValues({
  alertPercent,
}: {
  alertPercent: number | null;
}): MiningPoolAlertValues {
  return {
    absolute: '',
    percent: String(alertPercent ?? MINING_POOL_ALERT_DEFAULT_PERCENT),
    type: MiningPoolAlertType.Percent,
  };
}

export function miningPoolAlertCreateInitialValuesByWorker({
  alertLimit,
  alertPercent,
}: Pick<MiningPoolWorker, 'alertLimit' | 'alertPercent'>): MiningPoolAlertValues {
  const limit = miningPoolHashrateNormalize(
    alertLimit ?? 0,
    MINING_POOL_ALERT_UNIT,
  ).toDecimalPlaces(2);
  return {
    absolute: limit.isZero() ? '' : limit.toFixed(),
    percent: String(alertPercent || MINING_POOL_ALERT_DEFAULT_PERCENT),
    type: alertPercent === null ? MiningPoolAlertType.Absolute : MiningPoolAlertType.Percent,
  };
}
