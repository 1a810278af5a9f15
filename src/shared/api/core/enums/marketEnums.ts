/*
 * Holds the two sides of a conversion and the states of a market, as strings that double as types.
 */
import type { EnumValue } from '#/shared/other/core/EnumValue';

export const ConvertDirection = {
  From: 'from',
  To: 'to',
} as const;
export type ConvertDirection = EnumValue<typeof ConvertDirection>;

export const MarketState = {
  Active: 'active',
  Disabled: 'disabled',
  Deleted: 'deleted',
} as const;
export type MarketState = EnumValue<typeof MarketState>;
