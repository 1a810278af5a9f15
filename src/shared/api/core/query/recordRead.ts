import type { QueryConfigAsking } from './queryConfig';
import { queryFetch } from './queryFetch';

declare const isAsked: unique symbol;

/** Gives a record as the exchange has it now. Only `recordRead` makes one: what the phone had is no answer. */
export type RecordRead<Record> = (() => Promise<Record>) & { [isAsked]: true };

/** Where to read a record that is about to be changed, and how to find it in the answer. */
export function recordRead<Data, Record = Data>(
  query: QueryConfigAsking<Data>,
  find: (answer: Data) => Record = (answer) => answer as unknown as Record,
): RecordRead<Record> {
  return (async () => find(await queryFetch(query))) as RecordRead<Record>;
}
