import type { EnumValue } from '#/shared/other/core/EnumValue';

/** The side of an order or deal as the exchange numbers it. */
export const Side = {
  Buy: 2,
  Sell: 1,
} as const;
export type Side = EnumValue<typeof Side>;

export function tradeSideFlip(side: Side): Side;
export function tradeSideFlip(side: number): Side | undefined;
export function tradeSideFlip(side: number): Side | undefined {
  if (side === Side.Buy) return Side.Sell;
  return side === Side.Sell ? Side.Buy : undefined;
}
