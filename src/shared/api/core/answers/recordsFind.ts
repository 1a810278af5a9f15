// Exchanges hold a list in different ways: as the answer itself, as one of its fields, as ids alone or as
// records by id. Where none of that can be told apart it fails, so that nothing is ever taken for an empty list.
import { isRecord } from '#/shared/other/core/isRecord';
import { listFind } from './payload';

type Named<Row> = {
  /** What identifies a record, by each name that it may have; the app knows it by the first. */
  names: readonly [keyof Row & string, ...string[]];
  /** What the answer may hold them in, where that isn't its only list. */
  within?: readonly string[];
};

function entriesOf(answer: unknown, id: string): unknown[] {
  const byId = Object.entries(isRecord(answer) ? answer : {});
  return (
    listFind(answer) ??
    byId.map(([key, record]) => (isRecord(record) ? { [id]: key, ...record } : undefined))
  );
}

/**
 * The records of an answer that exchanges write in different ways: as a list of records or of their ids
 * alone, as a field with that list, or as records by id. It fails if none of them can be told apart, so
 * that what can't be read never passes for nothing.
 */
export function recordsFind<Row extends object>(
  answer: unknown,
  { names, within = [] }: Named<Row>,
): Row[] {
  const [id] = names;
  const holder = isRecord(answer) && within.find((name) => name in answer);
  const entries = entriesOf(holder ? answer[holder] : answer, id);
  const records = entries.flatMap((entry) => {
    const record = isRecord(entry) ? entry : { [id]: entry };
    const value = names.map((name) => record[name] ?? null).find((each) => each !== null);
    return value ? { ...record, [id]: String(value) } : [];
  });
  if (entries.length > 0 && records.length === 0) throw new Error(`No record has its ${id}`);
  return records as Row[];
}

/** The same for currencies of which the app needs the tickers alone. */
export function tickersFind(answer: unknown): string[] {
  const names = ['ticker', 'currency', 'code'] as const;
  const within = ['currencies', 'tickers'];
  return recordsFind<{ ticker: string }>(answer, { names, within }).map(({ ticker }) => ticker);
}
