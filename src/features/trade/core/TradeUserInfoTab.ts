import type { EnumValue } from '#/shared/api/core/enums/EnumValue';

/** The lists under the order form. */
export const TradeUserInfoTab = {
  Balances: 'balances',
  Information: 'information',
  OpenOrders: 'openOrders',
  Positions: 'openPositions',
} as const;
export type TradeUserInfoTab = EnumValue<typeof TradeUserInfoTab>;
