import { historyFilter } from '../../server/historyFilter';
import { pageMake } from '../../server/page';
import type { Call } from '../../server/routes';

type Past = {
  id: string | number;
  /** Milliseconds since 1970. */
  createdAt: number;
  ticker?: string | string[];
  /** What else it is found by: an address, a hash, a market. */
  texts?: (string | null | undefined)[];
};

/**
 * A page of a history list: the newest first, narrowed by the query's `from`, `to`, `ticker` and
 * `value`. A `value` that is the id of a record gives that one alone; another is searched for.
 */
export function listAnswer<Item, Answer>(
  { query }: Pick<Call, 'query'>,
  items: readonly Item[],
  { past, record }: { past: (item: Item) => Past; record: (item: Item) => Answer },
) {
  const { value, ...others } = query;
  const wanted = value?.trim().toLowerCase() ?? '';
  const isAsked = historyFilter({ query: others });
  const found = items
    .map((item) => ({ item, ...past(item) }))
    .sort((a, b) => b.createdAt - a.createdAt);
  const own = wanted ? found.filter(({ id }) => String(id).toLowerCase() === wanted) : [];
  const rows = own.length
    ? own
    : found.filter(
        (each) =>
          isAsked(each) &&
          (!wanted || each.texts?.some((text) => text?.toLowerCase().includes(wanted))),
      );
  const page = pageMake({ query }, rows);
  return { ...page, data: page.data.map(({ item }) => record(item)) };
}
