/*
 * Names the statuses of orders and positions and the kinds of change in a position, each as a
 * constant object paired with a type of the same name that is derived from it.
 */
import type { EnumValue } from '#/shared/other/core/EnumValue';

/**
 * HistoryFilterOrderStatus takes its choices from here with Object.values, so the order of the
 * keys is the order it passes on.
 */
export const HistoryOrderStatus = {
  Filled: 'filled',
  /** Ended with a part of it filled. */
  PartlyFilled: 'partially_filled',
  Canceled: 'canceled',
} as const;
export type HistoryOrderStatus = EnumValue<typeof HistoryOrderStatus>;

export const HistoryPositionStatus = { Closed: 'closed', Liquidation: 'liquidation' } as const;
export type HistoryPositionStatus = EnumValue<typeof HistoryPositionStatus>;

export const HistoryPositionStateType = {
  Open: 'open',
  Increase: 'increase',
  Reduce: 'reduce',
  Close: 'close',
  Liquidation: 'liquidation',
} as const;
export type HistoryPositionStateType = EnumValue<typeof HistoryPositionStateType>;
