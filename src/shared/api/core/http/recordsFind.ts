import { isRecord } from '#/shared/other/core/isRecord';

type Named<Row> = {
  /** What identifies a record, by each name that it may have; the app knows it by the first. */
  names: readonly [keyof Row & string, ...string[]];
  /** What the answer may hold the records in. */
  within?: readonly string[];
};

function entriesOf(answer: unknown, id: string): unknown[] {
  if (Array.isArray(answer)) return answer;
  return Object.entries(isRecord(answer) ? answer : {}).flatMap(([key, record]) =>
    isRecord(record) ? { [id]: key, ...record } : [],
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
  const held = isRecord(answer) && within.map((name) => answer[name]).find((value) => value);
  const entries = entriesOf(held || answer, id);
  const records = entries.flatMap((entry) => {
    const record = isRecord(entry) ? entry : { [id]: entry };
    const value = names.map((name) => record[name] ?? null).find((each) => each !== null);
    return value ? { ...record, [id]: String(value) } : [];
  });
  if (entries.length > 0 && records.length === 0) throw new Error(`No record has its ${id}`);
  return records as Row[];
}
