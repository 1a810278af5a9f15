/*
 * Sends the analytics events of the auto-invest screens, one function for each event, through
 * captureEvent. The functions keep no state and return nothing, so a caller uses them beside the
 * work they report. A plan's body loses its name on the way, and errors go through
 * captureErrorMake before they become a property.
 */
import { captureErrorMake } from '#/shared/capture/core/captureErrorMake';
import { captureEvent } from '#/shared/capture/core/captureRuntime';
import type { AutoInvestCreateBody } from '../core/api/autoInvestPlans';
import type { AutoInvestPlanStatus } from '../core/autoInvestEnums';

/**
 * The key is required though its value may be undefined, so a caller has to say that the status
 * isn't known.
 */
type WithStatus = { status: AutoInvestPlanStatus | undefined };

/** The name is the user's own text, and stays out of analytics. */
const planParams = ({ name, ...params }: AutoInvestCreateBody) => params;

export function autoInvestCaptureOverviewLogIn() {
  captureEvent('mobile_auto_invest_overview_log_in');
}

/**
 * Carries the same parameters as the success event, since both go through planParams. A field
 * added to AutoInvestCreateBody therefore reaches both events unless it is taken out there.
 */
export function autoInvestCaptureConfirmPlan(body: AutoInvestCreateBody) {
  captureEvent('mobile_auto_invest_confirm_plan', planParams(body));
}

export function autoInvestCaptureCreatePlanSuccess(body: AutoInvestCreateBody) {
  captureEvent('mobile_auto_invest_create_plan_success', planParams(body));
}

export function autoInvestCaptureCreatePlanError(error: unknown) {
  captureEvent('mobile_auto_invest_create_plan_error', { error: captureErrorMake(error) });
}

export function autoInvestCaptureInsufficientFundsError() {
  captureEvent('mobile_auto_invest_insufficient_funds_error');
}

export function autoInvestCaptureDetailsEdit({ status }: WithStatus) {
  // An unknown status is sent as null, which keeps the property in the event; undefined would be
  // dropped from JSON.
  captureEvent('mobile_auto_invest_details_edit', { status: status ?? null });
}

export function autoInvestCaptureEditSubmit() {
  captureEvent('mobile_auto_invest_edit_submit');
}

export function autoInvestCaptureEditSuccess() {
  captureEvent('mobile_auto_invest_edit_success');
}

export function autoInvestCaptureEditError(error: unknown) {
  captureEvent('mobile_auto_invest_edit_error', { error: captureErrorMake(error) });
}

export function autoInvestCaptureDetailsResumeSuccess() {
  captureEvent('mobile_auto_invest_details_resume_success');
}

export function autoInvestCaptureDetailsResumeError(error: unknown) {
  captureEvent('mobile_auto_invest_details_resume_error', { error: captureErrorMake(error) });
}

export function autoInvestCaptureDetailsDeactivate(params: { status: AutoInvestPlanStatus }) {
  captureEvent('mobile_auto_invest_details_deactivate', params);
}

export function autoInvestCaptureDetailsPopupDeactivateSuccess(params: {
  pnl: string;
  status: AutoInvestPlanStatus;
  time: string;
}) {
  captureEvent('mobile_auto_invest_details_popup_deactivate_success', params);
}

export function autoInvestCaptureDetailsPopupDeactivateError(params: {
  error: unknown;
  status: AutoInvestPlanStatus;
}) {
  // Built field by field, because the raw error must be replaced by what captureErrorMake returns.
  captureEvent('mobile_auto_invest_details_popup_deactivate_error', {
    error: captureErrorMake(params.error),
    status: params.status,
  });
}
