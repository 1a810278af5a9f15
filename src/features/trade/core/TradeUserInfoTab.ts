import type { EnumValue } from '#/shared/other/core/EnumValue';

/** The lists under the order form. */
export const TradeUserInfoTab = {
  Balances: 'balances',
  Information: 'information',
  OpenOrders: 'openOrders',
  Positions: 'openPositions',
} as const;
export type TradeUserInfoTab = EnumValue<typeof TradeUserInfoTab>;
