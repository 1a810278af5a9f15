import type { EnumValue } from '#/shared/other/core/EnumValue';

/** The groups of open orders that a list can show. */
export const TradeOrderCategory = {
  All: 'all',
  Conditional: 'conditional',
  /** Take-profit and stop-loss orders. */
  Tpsl: 'tpsl',
} as const;
export type TradeOrderCategory = EnumValue<typeof TradeOrderCategory>;
