import type { EnumValue } from '#/shared/other/core/EnumValue';

/** Which best price an order takes: of its own side, or of the other one. */
export const TradeFormBboType = {
  Queue: 'queue',
  CounterParty: 'counterparty',
} as const;
export type TradeFormBboType = EnumValue<typeof TradeFormBboType>;
