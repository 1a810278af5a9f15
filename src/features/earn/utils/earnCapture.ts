/*
 * Reports what the user does in earning as analytics events. Most functions here are thin wrappers
 * that tie an event name to the type of its params. `earnCaptureOutcome` sends nothing itself: it
 * follows a request and calls the given `report` with null or an error record, which then goes
 * into an event such as a plan update.
 */
import { isApiError } from '#/shared/api/core/error/apiError';
import { type CaptureErrorRecord, captureErrorMake } from '#/shared/capture/core/captureErrorMake';
import { captureEvent } from '#/shared/capture/core/captureRuntime';
import type { EnumValue } from '#/shared/other/core/EnumValue';
import type { EarnFilterTabs } from '../core/EarnFilterTabs';

/**
 * The object and the type share one name, so callers can use it both as a value and as a type. The
 * strings are what the event carries.
 */
export const EarnCapturePlanConfirmStatus = { Success: 'success', Failed: 'failed' } as const;
export type EarnCapturePlanConfirmStatus = EnumValue<typeof EarnCapturePlanConfirmStatus>;

export const EarnCaptureSettingsAction = { Open: 'open', Close: 'close' } as const;
export type EarnCaptureSettingsAction = EnumValue<typeof EarnCaptureSettingsAction>;

type Plan = { specialOffer: boolean; ticker: string; type: EarnFilterTabs };

/**
 * A null `error` means that the request succeeded.
 */
type Outcome = { apr?: string; error: CaptureErrorRecord | null; planId: string };

/** Reports a success, or an error that the exchange answered with. Any failure is thrown on. */
export async function earnCaptureOutcome<Result>(
  work: Promise<Result>,
  report: (error: CaptureErrorRecord | null) => void,
): Promise<Result> {
  // The catch is tied to the request alone. Since it throws, `report(null)` below is reached only
  // after a success, and an error thrown there can't cause a second report.
  const result = await work.catch((error: unknown) => {
    if (isApiError(error)) report(captureErrorMake(error));
    // The same error object goes on, so a caller can still look into it, as the withdrawal does
    // for `minAmountLeft`.
    throw error;
  });
  report(null);
  return result;
}

export function earnCapturePlanSelect(params: Plan) {
  captureEvent('mobile_earn_plan_select', params);
}

export function earnCapturePlanTypeSelect(params: { item: EarnFilterTabs; place: 'active' }) {
  captureEvent('mobile_earn_plan_type_select', params);
}

/**
 * `duration` is always null on creation, while a close may carry a number.
 */
type PlanCreate = {
  amount: string;
  autoSavings?: boolean | null;
  duration: null;
  /** Of the new fixed investment. */
  id?: string;
  periodicPayouts?: boolean;
  reward?: { defaultTicker: string; ticker: string };
};

export function earnCapturePlanCreate(params: Plan & Outcome & PlanCreate) {
  // The defaults turn a missing value into null, so these three keys are present in each event.
  // `apr` and `autoSavings` stay in `rest` and are passed on as they came.
  const { id = null, periodicPayouts = null, reward = null, ...rest } = params;
  captureEvent('mobile_earn_plan_create', { ...rest, id, periodicPayouts, reward });
}

export function earnCapturePlanConfirm(params: {
  id: string | null;
  status: EarnCapturePlanConfirmStatus;
}) {
  captureEvent('mobile_earn_plan_confirm', params);
}

/**
 * The amounts are those before and after the change, and the flags say what changed. Taking 2 out
 * of 5 gives an old amount of 5, a new one of 3 and `fundsRedeemed` set.
 */
type PlanUpdate = {
  autoSavings?: boolean;
  autoSavingsUpdated: boolean;
  fundsAdded: boolean;
  fundsNewAmount: string;
  fundsOldAmount: string;
  fundsRedeemed: boolean;
  ticker: string;
};

export function earnCapturePlanUpdate(params: Outcome & PlanUpdate) {
  captureEvent('mobile_earn_plan_update', params);
}

export function earnCapturePlanClose(
  params: Plan & Outcome & { autoSavings?: boolean | null; duration: number | null },
) {
  captureEvent('mobile_earn_plan_close', params);
}

/**
 * The type allows a single place, so a click from elsewhere needs a new literal here.
 */
export function earnCaptureHistoryClick(place: 'lending_main') {
  captureEvent('mobile_earn_history_click', { place });
}

export function earnCaptureOnlyMyAssetsSortClick(value: boolean) {
  captureEvent('mobile_earn_only_my_assets_click', { value });
}

export function earnCaptureSettingsClick(action: EarnCaptureSettingsAction, ticker: string) {
  captureEvent('mobile_earn_settings_click', { action, ticker });
}
