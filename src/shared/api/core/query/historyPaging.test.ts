/*
 * Searches 45 made-up records and counts the reads, both where the exchange looks up the id and
 * where it answers with its whole list.
 */
import { pagesSearch } from './historyPaging';

test.each([
  ['one that is asked for', true, 35, 35, 1],
  ['one far down the whole list', false, 35, 35, 4],
  ['none', true, 99, null, 1],
  ['none in the whole list', false, 99, null, 5],
])('%s is found among 45 records, ten to a page', async (_name, canAsk, id, expected, reads) => {
  const all = Array.from({ length: 45 }, (_, index) => ({ id: index }));
  // Gives at most ten rows, though more are asked for: id 35 comes with offset 30, on the fourth
  // read.
  const read = jest.fn(async ({ offset }: { offset?: unknown }) => ({
    data: canAsk ? all.filter((row) => row.id === id) : all.slice(Number(offset)).slice(0, 10),
    pagination: { offset: Number(offset), limit: 10 },
  }));
  const found = await pagesSearch(read, { id }, (row) => row.id === id);
  expect([found?.id ?? null, read.mock.calls.length]).toEqual([expected, reads]);
});
