/*
 * Holds the rules for reading AML data: converting currencies between label and value, and
 * reducing a status and a risk level to one result to show. Broken data is reported through
 * capture, while unknown statuses and levels give `undefined`.
 */
import { AmlRiskLevel, AmlRiskStatus } from '#/features/aml/core/amlEnums';
import type { ApiUser } from '#/shared/api/core/session/apiSettingsTypes';
import { captureException, captureUnreachable } from '#/shared/capture/core/captureRuntime';
import { FORMAT_MISSING } from '#/shared/localization/formatNumber';
import type { EnumValue } from '#/shared/other/core/EnumValue';

/** `value` is "USDT_TRC20" where `label` is "USDT(TRC20)". */
export type AmlCurrency = { value: string; label: string };

/** What a check shows. A severe risk shows as a high one. */
export const AmlCheckResult = {
  Fail: AmlRiskStatus.Fail,
  Pending: AmlRiskStatus.Pending,
  RiskHigh: AmlRiskLevel.High,
  RiskLow: AmlRiskLevel.Low,
  RiskNormal: AmlRiskLevel.Normal,
} as const;
export type AmlCheckResult = EnumValue<typeof AmlCheckResult>;

const NO_TICKER = 'failed to extract ticker from aml currency';

/** How often a check without a result is asked for again, in milliseconds. */
export const AML_PENDING_POLL = 3_000;

export function amlCurrencyTicker(value: string): string {
  // "USDT_TRC20" gives "USDT" and "BTC" stays as it is. `split` yields an empty string for
  // "_TRC20", which `||` catches and `??` would let through.
  return value.split('_')[0] || captureUnreachable(NO_TICKER);
}

/** An entry without a ticker is reported and left out. */
export function amlCurrencyFromLabel(label: string): AmlCurrency | undefined {
  // Spaces before the bracket are dropped, so "USDT (TRC20)" and "USDT(TRC20)" both become
  // "USDT_TRC20".
  const value = label.replace(/\s*\((.*)\)$/, '_$1');
  // "(TRC20)" has become "_TRC20" by now; the leading underscore shows that the ticker is missing.
  // An empty label fails here too.
  if (/^[^_]/.test(value)) return { value, label };
  captureException(NO_TICKER);
  return undefined;
}

/**
 * Reverses `amlCurrencyFromLabel`: "USDT_TRC20" gives "USDT(TRC20)", and a value without an
 * underscore is unchanged.
 */
export function amlCurrencyLabel(value: string | undefined): string {
  return value?.replace(/_(.+)$/, '($1)') ?? FORMAT_MISSING;
}

type AmlOutcome = { status: AmlRiskStatus; level?: AmlRiskLevel | null };

export function amlCheckResult({ level, status }: AmlOutcome): AmlCheckResult | undefined {
  // The level is ignored until a check has succeeded, so a pending check with a low level still
  // shows as pending.
  if (status === AmlRiskStatus.Pending || status === AmlRiskStatus.Fail) return status;
  if (status !== AmlRiskStatus.Success) return undefined;
  switch (level) {
    // A success is expected to carry a level. `null` is reported and shown as failed, whereas a
    // level left out altogether reaches the default branch unreported.
    case null:
      captureException('amlCheckResult invariant');
      return AmlCheckResult.Fail;
    case AmlRiskLevel.Severe:
      return AmlCheckResult.RiskHigh;
    case AmlRiskLevel.High:
    case AmlRiskLevel.Normal:
    case AmlRiskLevel.Low:
      return level;
    default:
      return undefined;
  }
}

export function amlFreeChecksCount(user: ApiUser | null | undefined): number {
  const count = user?.benefits?.holding?.freeAmlChecks;
  return typeof count === 'number' ? count : 0;
}
