/*
 * Pushes events through a fake WebSocket and checks what the attached patcher does to the shared
 * query cache. Each test first puts entries into the cache, since only an existing entry can be
 * marked stale, then pushes and reads the entries back. The socket is installed, the patcher
 * attached and the connection opened before each test, in that order.
 */
import { captureInit } from '#/shared/capture/core/captureRuntime';
import { queryClient } from '../query/queryClient';
import { FakeWebSocket } from '../socket/FakeWebSocket';
import { BackSocket } from './BackSocket';
import { BackSocketWebSocket } from './BackSocketWebSocket';
import { queryPatcherAttach } from './queryPatcherAttach';
import { socketBackConnectionAllow, socketBackInit, socketBackSubscribe } from './socketBack';

/**
 * Undefined, not false, when the cache holds no such entry.
 */
const isStale = (name: string) => queryClient.getQueryState([name, {}])?.isInvalidated;

function push(name: string, payload: unknown) {
  FakeWebSocket.last().receive({ name, payload });
  // Messages are only collected until the next commit; a second is enough for that to come.
  jest.advanceTimersByTime(1000);
}

// Has to run before the first socketBackInit, as the installed socket lives in a module variable.
// Both functions throw before they touch their missing arguments.
beforeAll(() => {
  expect(queryPatcherAttach).toThrow('Tried to use back socket before initialization');
  expect(socketBackSubscribe).toThrow('Tried to use back socket before initialization');
});

beforeEach(async () => {
  jest.useFakeTimers();
  FakeWebSocket.install();
  captureInit({ onEvent: () => {}, onException: () => '', onLog: () => {} });
  // A new BackSocket has never connected, so the connection opened below counts as its first and
  // marks nothing stale.
  socketBackInit(() => new BackSocket(new BackSocketWebSocket('ws://exchange')));
  queryPatcherAttach();
  await socketBackConnectionAllow();
  FakeWebSocket.last().open();
});

afterEach(() => {
  // The client is shared by all tests, so entries left here would be seen by the next one.
  queryClient.clear();
  jest.useRealTimers();
});

test('balance events mark the deposit, and the balances and levels of the own token stale', () => {
  queryClient.setQueryData(['kxtBalancesQuery', {}], {});
  queryClient.setQueryData(['apiSettingsQuery', {}], {});
  push('balanceUpdate', { ticker: 'BTC', balance: '1', type: 'deposit' });
  // Nothing was cached under this key: a change of any ticker writes true there.
  expect(queryClient.getQueryData(['historyHasDepositQuery', {}])).toBe(true);
  expect(isStale('kxtBalancesQuery')).toBe(false);
  push('balanceUpdate', { ticker: 'KXT', balance: '1', type: 'deposit' });
  expect(isStale('kxtBalancesQuery')).toBe(true);
  // The token's levels come with the settings, so these go stale along with its balances.
  expect(isStale('apiSettingsQuery')).toBe(true);
});

/**
 * One event serves two listeners: its type concerns the fixed plans, while the dust is read anew
 * whatever the type or ticker.
 */
const PLAN_CLOSED = { ticker: 'USDT', balance: '1', type: 'investment', amount: '-5' };

test.each([
  ['a plan that another phone has closed', 'balanceUpdate', PLAN_CLOSED, 'earnFixedInvestments'],
  ['what another phone may have converted', 'balanceUpdate', PLAN_CLOSED, 'convertDustOverview'],
  ['what an approved check opens', 'kycStatusUpdate', {}, 'depositSettings'],
])('%s is read anew', (_, event, payload, query) => {
  queryClient.setQueryData([`${query}Query`, {}], []);
  push(event, payload);
  expect(isStale(`${query}Query`)).toBe(true);
});

test('a reconnection makes the fixed plans stale', () => {
  queryClient.setQueryData(['earnFixedPlansQuery', {}], []);
  expect(isStale('earnFixedPlansQuery')).toBe(false);
  FakeWebSocket.last().drop();
  // The pause before the socket reconnects by itself.
  jest.advanceTimersByTime(5000);
  FakeWebSocket.last().open();
  // A reconnection invalidates at once, without a commit, because events may have been missed
  // meanwhile.
  expect(isStale('earnFixedPlansQuery')).toBe(true);
});

test('launchpad events change only what they name', () => {
  const pages = [
    { data: [{ slug: 'a', status: 'voting' }] },
    {
      data: [
        { slug: 'b', status: 'voting' },
        { slug: 'c', status: 'voting' },
      ],
    },
  ];
  queryClient.setQueryData(['launchpadProjectsQuery', {}], { pages, pageParams: [0, 15] });
  queryClient.setQueryData(['launchpadProjectQuery', 'c'], { votes: '5', status: 'voting' });
  queryClient.setQueryData(['launchpadUserProjectQuery', 'c'], { voteAmount: '1', limit: '9' });

  // The text "0" is truthy and gets written, while the number 0 is falsy and leaves the votes at
  // "5".
  push('launchpadVotesUpdate', { slug: 'c', voteAmount: '0', votes: 0 });
  push('launchpadStatusUpdate', { slug: 'c', status: 'closed' });
  // No record and no row has this slug, so nothing changes and no record is made.
  push('launchpadStatusUpdate', { slug: 'unknown', status: 'closed' });

  expect(queryClient.getQueryData(['launchpadProjectQuery', 'c'])).toEqual({
    votes: '5',
    status: 'closed',
  });
  expect(queryClient.getQueryData(['launchpadUserProjectQuery', 'c'])).toEqual({
    voteAmount: '0',
    limit: '9',
  });
  const list = queryClient.getQueryData<{ pages: typeof pages }>(['launchpadProjectsQuery', {}])!;
  // The same object, not just an equal one: only the page that holds the changed row is copied.
  expect(list.pages[0]).toBe(pages[0]);
  expect(list.pages[1]!.data).toEqual([
    { slug: 'b', status: 'voting' },
    { slug: 'c', status: 'closed' },
  ]);
  expect(queryClient.getQueryData(['launchpadProjectQuery', 'unknown'])).toBeUndefined();
});
