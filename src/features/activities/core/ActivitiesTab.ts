/*
 * Names the activities tabs by strings that also serve as route parameters.
 */
import type { EnumValue } from '#/shared/other/core/EnumValue';

export const ActivitiesTab = {
  Orders: 'orders',
  CollateralOrders: 'collateralOrders',
  Positions: 'positions',
  Borrows: 'borrows',
  Lending: 'lending',
  Bots: 'bots',
} as const;
/**
 * Shares the constant's name, so one import gives both.
 */
export type ActivitiesTab = EnumValue<typeof ActivitiesTab>;
