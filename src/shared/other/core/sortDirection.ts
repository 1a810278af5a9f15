/*
 * Holds a list's order as a sign, so that -1 turns an ascending comparison into a descending one,
 * and flips it.
 */
import type { EnumValue } from '#/shared/other/core/EnumValue';
/** The order of a list; comparisons are multiplied by it. */
export const SortDirection = { GreatestFirst: -1, GreatestLast: 1 } as const;
export type SortDirection = EnumValue<typeof SortDirection>;

/**
 * A caller with a definite direction gets a definite one back; a missing direction stays undefined
 * instead of taking a default.
 */
export function sortDirectionFlip(direction: SortDirection): SortDirection;
export function sortDirectionFlip(
  direction: SortDirection | null | undefined,
): SortDirection | undefined;
export function sortDirectionFlip(
  direction: SortDirection | null | undefined,
): SortDirection | undefined {
  if (direction === SortDirection.GreatestFirst) return SortDirection.GreatestLast;
  if (direction === SortDirection.GreatestLast) return SortDirection.GreatestFirst;
  return undefined;
}
