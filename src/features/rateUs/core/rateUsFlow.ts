/*
 * Names the successes that can lead to a rating request, and captures how the user answered it.
 * The values go out with the events and also serve as tally keys in the store, so changing one
 * starts its count anew.
 */
import { captureEvent } from '#/shared/capture/core/captureRuntime';
import type { EnumValue } from '#/shared/other/core/EnumValue';

/** The successes after which the app may ask for a rating. */
export const RateUsFlow = {
  CodeActivate: 'successfulCodeActivation',
  CodeCreate: 'successfulCodeCreation',
  Convert: 'successfulSecondConvert',
  Deposit: 'successfulSecondDeposit',
  EarnClose: 'successfulEarnPlanClose',
  EarnOpen: 'successfulSecondEarnPlanOpen',
  P2P: 'successfulSecondP2POperation',
  Vip: 'successfulVipUpgrade',
  KXT: 'successfulKXTHoldingLevelUpgrade',
  Withdrawal: 'successfulSecondWithdrawal',
} as const;
/**
 * Shares its name with the constant, so one import gives both.
 */
export type RateUsFlow = EnumValue<typeof RateUsFlow>;

export function rateUsCaptureSuccess(flow: RateUsFlow): void {
  captureEvent('mobile_rate_us_success', { flow });
}

export function rateUsCaptureCanceled(flow: RateUsFlow): void {
  captureEvent('mobile_rate_us_canceled', { flow });
}
