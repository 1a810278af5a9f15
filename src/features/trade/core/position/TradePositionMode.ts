import type { EnumValue } from '#/shared/other/core/EnumValue';

/** One position for each market, or a long and a short one side by side. */
export const TradePositionMode = {
  OneWay: 'one_way',
  Hedge: 'hedge',
} as const;
export type TradePositionMode = EnumValue<typeof TradePositionMode>;
