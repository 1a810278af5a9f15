import type { EnumValue } from '#/shared/other/core/EnumValue';
/** The order in which the trade screen's prompts come when several are due. */
export const TradeModalPriority = {
  FuturesDisclaimer: 0,
  Disabled: 1,
  Delist: 2,
  Onboarding: 3,
  ChartOrder: 4,
} as const;
export type TradeModalPriority = EnumValue<typeof TradeModalPriority>;
