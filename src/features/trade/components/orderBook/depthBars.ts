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

/** The bars on their way to others. Those of another number of rows are shown at once. */
export function depthBarsBetween(from: number[], to: number[], progress: number): number[] {
  return from.length === to.length
    ? to.map((share, row) => from[row]! + (share - from[row]!) * progress)
    : to;
}
