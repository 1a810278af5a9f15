/*
 * Checks that `queryUpdate` holds against answers that were asked for earlier and come later.
 * `settingsQuery` notes the switches when it is asked, but answers only when a test releases it
 * through `answers`. So a test can change the switches or write the entry in between. All tests
 * share one query client, which is emptied before each.
 */
import { promiseMake } from '#/shared/other/core/promiseMake';
import { mutationConfigMake } from './mutationConfigMake';
import { mutationExecute } from './mutationExecute';
import { queryClient } from './queryClient';
import { queryConfigInfiniteMake } from './queryConfigInfiniteMake';
import { queryConfigMake } from './queryConfigMake';
import { queryFetch } from './queryFetch';
import { queryGet, queryGetState } from './queryGet';
import { queryObserver } from './queryObserver';
import { querySubscribe } from './querySubscribe';
import { queryUpdate } from './queryUpdate';

/** The exchange's switches. An answer tells of them as they were when it was asked for. */
let switches = { cash: false, online: true };
const answers: (() => void)[] = [];

function settingsQuery() {
  return queryConfigMake({
    queryKey: ['settings'],
    queryFn: () => {
      const answer = promiseMake<typeof switches>();
      // Tests replace `switches` and never alter the object, so this stays the state at the time
      // of asking.
      const asked = switches;
      answers.push(() => answer.resolve(asked));
      return answer.value;
    },
    enabled: true,
  });
}

const settle = () => new Promise((resolve) => setTimeout(resolve, 5));

async function answerAll() {
  // The length is looked at anew each round, since an answer can lead to another read, which adds
  // itself here.
  while (answers.length > 0) {
    answers.shift()!();
    await settle();
  }
}

beforeEach(() => {
  queryClient.clear();
  answers.length = 0;
  switches = { cash: false, online: true };
});

// The flag tells whether the entry has data before the read. Without any, the updater doesn't run:
// the entry is marked for another read once the first has ended.
test.each([
  ['a change of one field', true, (known: typeof switches) => ({ ...known, cash: true })],
  ['a change of one field while it loads for the first time', false, () => switches],
  ['a whole record', true, { cash: true, online: true }],
])('an older answer never overwrites %s', async (_, isKnown, change) => {
  if (isKnown) queryUpdate(settingsQuery(), switches);
  const before = queryFetch(settingsQuery());
  switches = { ...switches, cash: true };
  queryUpdate(settingsQuery(), change);
  await answerAll();

  // A first load is not cut short, so without earlier data `before` still gives the older answer
  // and isn't compared.
  if (isKnown) expect(await before).toEqual(switches);
  const stop = querySubscribe(settingsQuery());
  await answerAll();
  expect(queryGet(settingsQuery())).toEqual(switches);
  stop();
});

test('what is shown before the exchange has it survives an answer from in between', async () => {
  queryUpdate(settingsQuery(), switches);
  const stop = querySubscribe(settingsQuery());
  const sent = promiseMake<void>();
  const change = mutationConfigMake({
    mutationKey: ['change'],
    mutationFn: async () => {
      queryUpdate(settingsQuery(), (known) => ({ ...known, cash: true }));
      // From here on the entry shows the change, while `switches` lacks it until `sent` resolves.
      await sent.value;
      switches = { ...switches, cash: true };
    },
    changes: [],
  });
  const done = mutationExecute(change, undefined);
  void queryFetch(settingsQuery());
  // Whatever is answered here was asked before the switch changed, so it says that cash is off.
  await answerAll();
  sent.resolve();
  await done;
  await answerAll();
  expect(queryGet(settingsQuery())).toEqual({ cash: true, online: true });
  // The additional read after the change has ended too, and has not set off another.
  expect(queryGetState(settingsQuery())?.fetchStatus).toBe('idle');
  stop();
});

test('a next page that is on its way keeps what was changed above it', async () => {
  const page = promiseMake<void>();
  const rows = queryConfigInfiniteMake<string>({
    queryKey: ['rows'],
    queryFn: async ({ pageParam }) => {
      // The first page comes at once, while later ones wait, which leaves time to write in
      // between.
      if (pageParam > 0) await page.value;
      return `row ${pageParam}`;
    },
    initialPageParam: 0,
    // The next parameter is the number of pages so far: after one page it is 1, which gives `row
    // 1`.
    getNextPageParam: (_, pages) => pages.length,
    enabled: true,
  });
  await queryFetch(rows);
  const observer = queryObserver(rows);
  const stop = observer.subscribe(() => {});
  const { fetchNextPage } = observer.getCurrentResult() as unknown as {
    fetchNextPage: () => Promise<unknown>;
  };
  const next = fetchNextPage();
  // The running fetch starts again on top of the written pages and keeps its `fetchMeta`, which
  // says that it was for the next page. Without that, the pages would be read from the start and
  // `row 0` would replace `renamed`.
  queryUpdate(rows, (data) => ({ ...data, pages: ['renamed'] }));
  page.resolve();
  await next;
  await settle();
  expect(queryGet(rows)?.pages).toEqual(['renamed', 'row 1']);
  stop();
});
