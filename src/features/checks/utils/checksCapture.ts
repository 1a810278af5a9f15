/*
 * Sends analytics events about checks, each under a name beginning with `mobile_checks_`. Most
 * senders come from one factory, which swaps a check's id for its digest before the event goes
 * out. Helpers beside it turn a check into event params and report failed requests without
 * swallowing the error. Code that has a raw id should therefore pass it to a factory-made sender
 * and not call `captureEvent` directly.
 */
import { digestMake } from '#/platform/digest';
import { apiErrorGetMessage, isApiError } from '#/shared/api/core/error/apiError';
import { captureEvent, captureException } from '#/shared/capture/core/captureRuntime';
import type { CheckDetails } from '../core/api/checks';
import { CheckSecurityType } from '../core/checksEnums';

type Params = { checkId?: string | null } & Record<
  string,
  string | number | boolean | null | undefined
>;

/** Whoever reads a check's id can claim it, so only the id's digest leaves. */
function eventMake(name: string) {
  // Returns at once even when an id has to be digested, so such an event may go out after others
  // that were captured later.
  return (params: Params = {}): void => {
    const send = (safe: Params) => captureEvent(`mobile_checks_${name}`, safe);
    // An absent, null or empty id leaves nothing to digest, and the event goes out immediately.
    // Otherwise `{ checkId: 'abc', step: 'x' }` keeps `step` and gets the digest in place of
    // 'abc'. If digesting fails, the error is captured and the event is dropped, so the raw id is
    // never used as a fallback.
    if (!params.checkId) send({ ...params });
    else
      digestMake(params.checkId).then((checkId) => send({ ...params, checkId }), captureException);
  };
}

export const checksCaptureCreateFlowStart = eventMake('create_flow_start');
export const checksCaptureCreateAmountSet = eventMake('create_amount_set');
export const checksCaptureCreateStepBackClick = eventMake('step_back_click');
export const checksCaptureCreateNoteAdd = eventMake('create_note_add');
export const checksCaptureCreateTypeSelect = eventMake('create_type_select');
export const checksCaptureCreateFlowConfirm = eventMake('create_flow_confirm');
export const checksCaptureClaimFlowStart = eventMake('claim_flow_start');
export const checksCaptureClaimFlowClick = eventMake('claim_flow_click');
export const checksCaptureClaimRecipientAdd = eventMake('claim_recipient_add');
export const checksCaptureClaimNetworkClick = eventMake('claim_network_click');
export const checksCaptureClaimAddressClick = eventMake('claim_address_click');
export const checksCaptureClaimFlowConfirm = eventMake('claim_flow_confirm');
export const checksCaptureHistorySelectClick = eventMake('history_select_click');
export const checksCaptureHistoryCancelClick = eventMake('history_cancel_click');
export const checksCaptureHistoryCancelConfirm = eventMake('history_cancel_confirm');
export const checksCaptureHistoryShareClick = eventMake('history_share_click');

/**
 * Takes no params, so a caller has no way to send the code along with the event.
 */
export function checksCaptureCreatePinSet(): void {
  captureEvent('mobile_checks_create_pin_set');
}

/**
 * Every type other than `Recoverable` is reported as irrevocable, so a new enum value would fall
 * in there unnoticed.
 */
export function checksCaptureType(type: CheckSecurityType): string {
  return type === CheckSecurityType.Recoverable ? 'revocable' : 'irrevocable';
}

/**
 * `checkId` is still the raw id here; it becomes a digest only inside a sender made by
 * `eventMake`.
 */
export function checksCaptureCheck({ amount, id, securityType, ticker }: CheckDetails): Params {
  return { amount, checkId: id, ticker, type: checksCaptureType(securityType) };
}

/** For a `catch`: reports what the exchange has answered, and throws the error on. */
export function checksCaptureFailure(capture: (params: Params) => void, params: Params) {
  // The `never` return type lets a promise keep its own result type after `.catch`.
  return (error: unknown): never => {
    // Errors that did not come from the API are rethrown without an event.
    if (isApiError(error)) capture({ ...params, error: apiErrorGetMessage(error) });
    throw error;
  };
}
