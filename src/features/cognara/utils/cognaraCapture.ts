// The assistant's analytics. No event carries the text of a message or a review.
import { captureErrorMake } from '#/shared/capture/core/captureErrorMake';
import { captureEvent } from '#/shared/capture/core/captureRuntime';
import type { EnumValue } from '#/shared/other/core/EnumValue';
import type { CognaraRisk } from '../core/api/cognaraEnums';
import type { CognaraStrategy } from '../core/api/cognaraStrategies';
import type { CognaraChatSource } from '../core/cognaraConstants';
import type { CognaraOnboardingStep } from '../core/cognaraOnboarding';

export const CognaraCaptureOnboardingAction = {
  Destroy: 'destroy',
  Interrupted: 'interrupted',
} as const;
/**
 * A `source` of the parameters event must be one of these values, so a new place that sets
 * parameters needs an entry here first.
 */
export const CognaraParamsSource = { StrategyParams: 'strategy_params' } as const;

export type CognaraSubmitParams = { isStrategyChat: boolean; origin: 'input' | 'suggestion' };

/**
 * Shared by the confirm and the create event, so both carry the same properties and can be
 * compared field by field.
 */
type Launch = {
  error: unknown;
  investedAmount: string;
  isBestOption: boolean;
  leverage: number;
  riskLevel: CognaraRisk | undefined;
  strategyId: string;
};

/**
 * Sends an event about something that may have failed. The error is taken out of the other
 * properties, so its raw value isn't spread into the event.
 */
function outcomeCapture<Params extends { error: unknown }>(
  name: string,
  { error, ...params }: Params,
) {
  // Only a strict null is reported as null. Anything else, undefined included, goes through
  // `captureErrorMake`, so a caller must pass null when nothing failed.
  captureEvent(name, { ...params, error: error === null ? null : captureErrorMake(error) });
}

export function cognaraCaptureChatStart(params: {
  chatId: string;
  hasActiveStrategies: boolean;
  source: CognaraChatSource;
}) {
  captureEvent('mobile_cognara_chat_start', params);
}

export function cognaraCaptureMessageSubmit(params: CognaraSubmitParams & { error: unknown }) {
  outcomeCapture('mobile_cognara_message_submit', params);
}

export function cognaraCaptureOnboardingTourStart() {
  captureEvent('mobile_cognara_onboarding_tour_start');
}

export function cognaraCaptureOnboardingStepClick(
  step: CognaraOnboardingStep,
  action: EnumValue<typeof CognaraCaptureOnboardingAction>,
) {
  captureEvent('mobile_cognara_onboarding_step_click', { action, step });
}

/**
 * Reports the first market alone: a strategy with markets A and B is counted under A, and an empty
 * list leaves `market` undefined.
 */
export function cognaraCaptureStrategyClick({ id, markets, state }: CognaraStrategy) {
  captureEvent('mobile_cognara_strategy_click', { market: markets[0], state, strategyId: id });
}

export function cognaraCaptureStrategyConfirm(launch: Launch) {
  outcomeCapture('mobile_cognara_strategy_confirm', launch);
}

export function cognaraCaptureParamsSet(params: {
  riskLevel: CognaraRisk;
  source: EnumValue<typeof CognaraParamsSource>;
}) {
  captureEvent('mobile_cognara_params_set', params);
}

export function cognaraCaptureStrategyCreate(launch: Launch) {
  outcomeCapture('mobile_cognara_strategy_create', launch);
}
