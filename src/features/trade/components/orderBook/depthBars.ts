import type { DepthRowConfig } from './depthRowConfig';

/** How far each row's bar reaches, as a share of the deepest shown row's. */
export function depthBars(
  totals: ArrayLike<number>,
  rowsLength: number,
  { count }: Pick<DepthRowConfig, 'count'>,
): number[] {
  const reference = totals[Math.min(rowsLength, count) - 1] ?? 0;
  return Array.from({ length: count }, (_, row) =>
    row < rowsLength && reference > 0 ? (totals[row] ?? 0) / reference : 0,
  );
}
