/*
 * Reads paged lists from a fake exchange that changes between reads, and checks that the loaded
 * pages neither lose nor repeat rows. `rows` is what the exchange has at the moment, `asked`
 * records the offsets requested from it, and `ids` gives what the cache holds. Before each test an
 * observer subscribes and two pages are loaded; `asked` is cleared after that, so counts begin
 * with the test's own requests. The later tests make queries of their own for failing, ambiguous,
 * repeated and unusable answers.
 */
import { waitFor } from '@testing-library/react';
import { noop } from '#/shared/other/core/noop';
import { mutationConfigMake } from './mutationConfigMake';
import { mutationExecute } from './mutationExecute';
import { PAGED, type Page } from './page';
import { pagesFlat } from './pagesEntry';
import { queryClient } from './queryClient';
import { queryConfigInfiniteMake } from './queryConfigInfiniteMake';
import { queryFetch } from './queryFetch';
import { queryGet } from './queryGet';
import { queryInvalidate } from './queryInvalidate';
import { queryKeyMake } from './queryKeyMake';
import { queryObserver } from './queryObserver';

type Row = { id: number; isOff?: boolean };

const SIZE = 5;
let rows: Row[];
const asked = jest.fn();

function rowsQuery() {
  return queryConfigInfiniteMake<Page<Row>>({
    queryKey: queryKeyMake(rowsQuery),
    queryFn: async ({ pageParam: offset }) => {
      asked(offset);
      return { data: rows.slice(offset, offset + SIZE), pagination: { limit: SIZE, offset } };
    },
    ...PAGED,
    enabled: true,
  });
}

const ids = () => pagesFlat(queryGet(rowsQuery())!).map(({ id }) => id);
const range = (from: number, to: number) =>
  Array.from({ length: to - from }, (_, index) => ({ id: from + index }));

type Pager = { hasNextPage: boolean; fetchNextPage: () => Promise<unknown> };
let stop = noop;
let pager: () => Pager;

beforeEach(async () => {
  queryClient.clear();
  rows = range(0, 17);
  const observer = queryObserver(rowsQuery());
  stop = observer.subscribe(noop);
  pager = () => observer.getCurrentResult() as unknown as Pager;
  await queryInvalidate(rowsQuery());
  // Read from offset 4, the last known row, so it adds 5 to 8: rows 0 to 8 are loaded when a test
  // begins, and 9 to 16 are still to come.
  await pager().fetchNextPage();
  asked.mockClear();
});

afterEach(() => stop());

async function restRead() {
  while (pager().hasNextPage) await pager().fetchNextPage();
}

// Say rows 0 to 2 have gone: the read at 8 brings 11 to 15, none of them known, so one at 3 brings
// 6 to 10 and closes the gap.
test.each<[string, number, () => void]>([
  ['nothing has changed', 17, () => {}],
  ['records have come', 17, () => rows.unshift(...range(100, 103))],
  ['more than a page has come', 17, () => rows.unshift(...range(100, 107))],
  ['records have gone', 17, () => rows.splice(0, 3)],
  ['all that was read has gone', 17, () => rows.splice(0, 9)],
  ['the last one read has gone', 17, () => rows.splice(8, 1)],
  ['some have gone and others come', 17, () => rows.splice(2, 4, { id: 100 })],
])('further pages miss no row and repeat none when %s', async (_, count, change) => {
  change();
  await restRead();
  // Loaded rows that have gone since stay until the list is read anew, so the count is 17 even
  // then. Ids from 100 up are those that came, and aren't checked here.
  expect(ids().filter((id) => id < 100)).toEqual(range(0, count).map(({ id }) => id));
  expect(asked.mock.calls.length).toBeLessThan(8);
});

test('a list that is read anew is the one that the exchange has', async () => {
  await restRead();
  rows.splice(3, 2, { id: 100 });
  await queryInvalidate(rowsQuery());
  expect(ids()).toEqual(rows.map(({ id }) => id));
});

test('a long list that is read again by itself asks for its beginning and one more page', async () => {
  await restRead();
  asked.mockClear();
  const reread = async () => {
    asked.mockClear();
    await (pager() as unknown as { refetch: () => Promise<unknown> }).refetch();
    return asked.mock.calls.flat();
  };
  const turns = [await reread(), await reread(), await reread()];
  expect(turns.map((offsets) => offsets.length)).toEqual([2, 2, 2]);
  // Each turn asks for the beginning and for another further page: 1 + 3 different offsets.
  expect(new Set(turns.flat()).size).toBe(4);

  // What has gone further down is noticed in its turn, and moves all that follow.
  rows.splice(7, 1);
  // One turn may not reach the place where row 7 was, so six are made before the lists are
  // compared.
  for (const _ of [...turns, ...turns]) await reread();
  expect(ids()).toEqual(rows.map(({ id }) => id));
  rows.unshift({ id: 100 });
  await reread();
  expect(ids()).toEqual(rows.map(({ id }) => id));
});

test.each<[string, Row[]]>([
  ['changed', [{ id: 12, isOff: true }]],
  ['deleted', []],
])(
  'a row that the user has %s is so at once, before its long list is read again',
  async (_, now) => {
    await restRead();
    let seen: Row[] | undefined;
    const change = mutationConfigMake({
      mutationKey: ['change'],
      mutationFn: async (_variables: { id: number }) => {
        rows = [{ id: 100 }, ...range(0, 12), ...now, ...range(13, 17)];
        asked.mockClear();
        asked.mockImplementation((offset) => {
          // Keeps the list as it stood when its beginning was first asked for; `??=` stops later
          // reads from replacing it.
          if (offset === 0) seen ??= pagesFlat(queryGet(rowsQuery())!);
        });
      },
      adds: false,
      changes: [rowsQuery],
    });
    await mutationExecute(change, { id: 12 });
    await waitFor(() => expect(ids()).toEqual(rows.map(({ id }) => id)));
    // Row 100 can only come by that read, so it is left out here; row 12 has to be changed or gone
    // by then.
    expect(seen).toEqual(rows.slice(1));
    // `mockClear` would keep the implementation, which would then run in the next tests too.
    asked.mockReset();
  },
);

test('a further page that has failed offers to try again until that is done', async () => {
  const failing = queryConfigInfiniteMake<Page<Row>>({
    ...rowsQuery(),
    queryKey: ['failing'],
    queryFn: async ({ pageParam: offset }) => {
      // Throws before `asked` is called, so `asked` counts only reads of the first page.
      if (offset > 0) throw new Error('refused');
      asked(offset);
      return { data: range(0, SIZE), pagination: { limit: SIZE, offset } };
    },
    refetchInterval: 10,
  });
  const observer = queryObserver(failing);
  const end = observer.subscribe(noop);
  const list = () =>
    observer.getCurrentResult() as unknown as Pager & { isFetchNextPageError: boolean };
  await waitFor(() => expect(asked.mock.calls.length).toBeGreaterThan(2));
  await list().fetchNextPage();
  // Leaves time for several rereads at 10 ms, none of which may take the error away.
  await new Promise((resolve) => setTimeout(resolve, 50));
  expect(list().isFetchNextPageError).toBe(true);
  end();
});

test('rows that share an id stay apart where their list says how', async () => {
  // Neither field is enough: id 0 is both BTC and ETH, and BTC has the ids 0, 1 and 2. Together
  // they give keys such as 0/BTC.
  const coins = ['BTC', 'ETH', 'BTC', 'USDT', 'SOL', 'BTC'].map((ticker, id) => ({
    id: Math.floor(id / 2),
    ticker,
  }));
  const moved = queryConfigInfiniteMake<Page<(typeof coins)[number]>>({
    queryKey: ['moved'],
    queryFn: async ({ pageParam: offset }) => ({
      data: coins.slice(offset, offset + 3),
      keys: ['id', 'ticker'],
      pagination: { limit: 3, offset },
    }),
    ...PAGED,
    enabled: true,
  });
  const data = await queryFetch({ ...moved, pages: 3 } as typeof moved);
  expect(pagesFlat(data)).toEqual(coins);
});

// The second case has rows without any key, so there only a comparison of whole pages can tell the
// repeat.
test.each([range(0, SIZE), Array(SIZE).fill({})])(
  'a list that is sent whole each time ends where it repeats',
  async (...list) => {
    const whole = queryConfigInfiniteMake<Page>({
      queryKey: ['whole', list],
      queryFn: async ({ pageParam: offset }) => ({
        data: list,
        pagination: { limit: SIZE, offset },
      }),
      ...PAGED,
      enabled: true,
    });
    const data = await queryFetch({ ...whole, pages: 3 } as typeof whole);
    expect(data.pages).toHaveLength(2);
    expect(pagesFlat(data)).toEqual(list);
  },
);

test('a list goes on after pages of which nothing can be used', async () => {
  const sent = range(0, 25);
  const sparse = queryConfigInfiniteMake<Page<Row>>({
    queryKey: ['sparse'],
    queryFn: async ({ pageParam: offset }) => {
      const page = sent.slice(offset, offset + SIZE);
      const data = page.filter(({ id }) => id < 3 || id > 22);
      // A page without a usable row still counts as full, 0 + 5 against a limit of 5, so the list
      // doesn't end there.
      return { data, lostCount: page.length - data.length, pagination: { limit: SIZE, offset } };
    },
    ...PAGED,
    enabled: true,
  });
  const data = await queryFetch({ ...sparse, pages: 9 } as typeof sparse);
  expect(pagesFlat(data).map(({ id }) => id)).toEqual([0, 1, 2, 23, 24]);
});
