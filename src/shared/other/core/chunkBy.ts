/** Splits a list into consecutive chunks of at most `size` items; an empty list gives one empty chunk. */
export function chunkBy<T>(items: readonly T[], size: number): T[][] {
  let last: T[] = [];
  const chunks = [last];
  for (const item of items) {
    if (last.length >= size) {
      last = [];
      chunks.push(last);
    }
    last.push(item);
  }
  return chunks;
}
