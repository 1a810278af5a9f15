const PAGE_SIZE = 100;

export type TradePage<Item> = {
  records: Item[];
  /** Records of all pages. */
  total: number;
  /** The page size that the server applied. */
  limit: number;
};

/**
 * Reads a paged list whole; a record can be on two of the pages. When one ends meanwhile, the later
 * ones move up: read from the end to the start, the pages still hold each of them.
 */
export async function tradePagesLoad<Item>(
  ask: (offset: number, limit: number) => Promise<TradePage<Item>>,
): Promise<Item[][]> {
  const first = await ask(0, PAGE_SIZE);
  const size = first.limit > 0 ? first.limit : PAGE_SIZE;
  const count = Math.ceil(first.total / size);
  if (count <= 1) return [first.records];

  const rest = await Promise.all(
    Array.from({ length: count }, (_, index) => ask((count - 1 - index) * size, size)),
  );
  return [first.records, ...rest.reverse().map(({ records }) => records)];
}
