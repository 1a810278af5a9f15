/*
 * Names the kinds of API key and of API terms by their values, each as a constant object with a
 * union type of the same name.
 */
import type { EnumValue } from '#/shared/other/core/EnumValue';

export const ApiKeyType = {
  InfoAndTrading: 1,
  InfoAndTradingDepositWithdraw: 2,
  Webhook: 3,
  Fireblocks: 4,
  Partner: 5,
} as const;
export type ApiKeyType = EnumValue<typeof ApiKeyType>;

export const ApiKeyTermType = {
  AmlChecker: 'api_aml_checker',
} as const;
export type ApiKeyTermType = EnumValue<typeof ApiKeyTermType>;
