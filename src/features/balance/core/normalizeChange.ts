import { convertDecimal } from '#/shared/other/core/convertDecimal';

/** A change as a number whose sign gives the direction; what is missing or no number is none. */
export function normalizeChange(change: Parameters<typeof convertDecimal>[0]): number {
  return convertDecimal(change)?.toNumber() || 0;
}
