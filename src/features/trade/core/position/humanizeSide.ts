/*
 * Turns a side into its text key, and gives undefined for a number that is neither side.
 */
import { Side } from '../Side';

/** The side's name in keys of texts. */
export function humanizeSide(side: Side): 'buy' | 'sell';
export function humanizeSide(side: number | null | undefined): 'buy' | 'sell' | undefined;
export function humanizeSide(side: number | null | undefined): 'buy' | 'sell' | undefined {
  if (side === Side.Buy) return 'buy';
  return side === Side.Sell ? 'sell' : undefined;
}
