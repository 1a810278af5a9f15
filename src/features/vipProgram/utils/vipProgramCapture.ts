/*
 * Sends the analytics events of the VIP program screens through captureEvent, one function for
 * each event name. The constant objects hold the strings that go out as field values, and the
 * functions' parameter types accept only those, so a caller picks a key here instead of writing
 * the string itself.
 */
import { captureEvent } from '#/shared/capture/core/captureRuntime';
import type { EnumValue } from '#/shared/other/core/EnumValue';
import type { VipMembershipMetric } from '../core/vipMetrics';

export const VipProgramAnalyticsButtonItem = {
  JumpLevel: 'jump_level',
  LoginJoin: 'login_join',
} as const;
export const VipProgramAnalyticsCalculatorTab = { Spot: 'spot', Futures: 'futures' } as const;
/**
 * Shares its name with the constant, so one import serves both as value and as type.
 */
export type VipProgramAnalyticsCalculatorTab = EnumValue<typeof VipProgramAnalyticsCalculatorTab>;
export const VipProgramFaqAction = { Hide: 'hide', Show: 'show' } as const;
export const VipProgramFaqItemName = {
  HowItWorks: 'how_it_works',
  AverageBalance: 'average_balance',
  AssetsConsidered: 'assets_considered',
  VolumeCalculation: 'volume_calculation',
  CryptoLendingAmount: 'crypto_lending_amount',
  FeeDiscounts: 'fee_discounts',
  PersonalManager: 'personal_manager',
  SwitchFromAnother: 'switch_from_another',
} as const;

/** `currentLevel` is the user's own. */
type Switch<Item> = { currentLevel: number; item: Item };

export function vipProgramCaptureButtonClick(
  item: EnumValue<typeof VipProgramAnalyticsButtonItem>,
): void {
  captureEvent('mobile_vip_program_button_click', { item });
}

export function vipProgramCaptureTableSwitch(fields: Switch<VipMembershipMetric>): void {
  captureEvent('mobile_vip_program_table_switch', { ...fields });
}

export function vipProgramCaptureCalculatorSwitch(
  fields: Switch<VipProgramAnalyticsCalculatorTab>,
): void {
  captureEvent('mobile_vip_program_calculator_switch', { ...fields });
}

/**
 * Sends two levels side by side: `currentLevel` is the user's own, `level` comes with the click.
 */
export function vipProgramCaptureCalculatorClick(
  fields: Switch<VipProgramAnalyticsCalculatorTab> & { level: number },
): void {
  captureEvent('mobile_vip_program_calculator_click', { ...fields });
}

/**
 * Showing the fee discounts answer sends { action: 'show', item: 'fee_discounts' }.
 */
export function vipProgramCaptureFaqClick(fields: {
  action: EnumValue<typeof VipProgramFaqAction>;
  item: EnumValue<typeof VipProgramFaqItemName>;
}): void {
  captureEvent('mobile_vip_program_faq_click', { ...fields });
}
