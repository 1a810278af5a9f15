// In these events `bundleId` and `presetId` both name the preset.

import type { CaptureErrorRecord } from '#/shared/capture/core/captureErrorMake';
import { captureEvent } from '#/shared/capture/core/captureRuntime';
import type { BundlePlan } from '../core/api/bundlePlans';
import { BundleInterval, BundleStatus } from '../core/bundlesEnums';

/**
 * Partial, because not each interval has an entry: a lookup may give undefined, which the function
 * below turns into null. JSON keeps a null field and drops an undefined one.
 */
const FREQUENCIES: Partial<Record<BundleInterval, string>> = {
  [BundleInterval.Day]: 'daily',
  [BundleInterval.Week]: 'weekly',
  [BundleInterval.Month]: 'monthly',
};

/** Analytics has no word for the hourly intervals. */
export function bundlesCaptureFrequency(interval: BundleInterval): string | null {
  return FREQUENCIES[interval] ?? null;
}

/**
 * Whatever is neither active nor paused is reported as closed, so a status added to the enum later
 * would be too, until it gets its own case.
 */
export function bundlesCaptureStatus(status: BundleStatus) {
  if (status === BundleStatus.Active) return 'active';
  return status === BundleStatus.Pause ? 'paused' : 'closed';
}

/**
 * A null `error` marks success, so one event name serves both outcomes.
 */
type Outcome = { error: CaptureErrorRecord | null };
type Choice = { amount: string; frequency: string | null; presetId: string };
type OfPlan = { bundleId: string; planId: string; presetId: string };

/**
 * A plan with id 'p1' made from preset 'b7' gives bundleId 'b7', planId 'p1' and presetId 'b7'.
 */
export function bundlesCapturePlan({ bundleId, id }: BundlePlan): OfPlan {
  return { bundleId, planId: id, presetId: bundleId };
}

export function bundlesCaptureLandingPlanSelect(params: { presetId: string }) {
  captureEvent('mobile_bundles_landing_plan_select', params);
}

export function bundlesCaptureLandingTokenClick(params: { presetId: string; ticker: string }) {
  captureEvent('mobile_bundles_landing_token_click', params);
}

export function bundlesCaptureCreatePlanStart(params: { presetId: string }) {
  captureEvent('mobile_bundles_create_plan_start', params);
}

export function bundlesCaptureCreatePlanClick(params: Choice & Outcome & { step: 'frequency' }) {
  captureEvent('mobile_bundles_create_plan_click', params);
}

/**
 * `planId` is null when the request failed, and also when it succeeded but the answer had no id,
 * so `error` is the field that tells the two apart.
 */
export function bundlesCaptureCreatePlanConfirm(
  params: Choice & Outcome & { bundleId: string; planId: string | null },
) {
  captureEvent('mobile_bundles_create_plan_confirm', params);
}

export function bundlesCapturePlanStatusUpdate(
  params: OfPlan & Outcome & { eventType: 'manual'; statusFrom: string; statusTo: string },
) {
  captureEvent('mobile_bundles_plan_status_update', params);
}

/**
 * The pairs may be equal: saving without a change still sends '50' to '50'. A null frequency means
 * an interval without a word, not a missing value.
 */
export function bundlesCapturePlanDetailsUpdate(
  params: OfPlan &
    Outcome &
    Record<'amountFrom' | 'amountTo', string> &
    Record<'frequencyFrom' | 'frequencyTo', string | null>,
) {
  captureEvent('mobile_bundles_plan_details_update', params);
}
