/*
 * Checks both sources of the running loans behind `borrowActiveListQuery`. The first test drives
 * the socket listener by hand, and the second loses the trade line so that the paged history
 * answers instead.
 */
import { apiDeinit, apiInit } from '#/shared/api/core/http/apiInit';
import type { ApiRuntime } from '#/shared/api/core/http/apiRuntime';
import { queryFetch } from '#/shared/api/core/query/queryFetch';
import { queryGet } from '#/shared/api/core/query/queryGet';
import { queryUpdate } from '#/shared/api/core/query/queryUpdate';
import { tradeOwnLine } from '#/shared/api/core/socket/SocketLine';
import { socketTradeSubscribe } from '#/shared/api/core/socketTrade/socketTradeSubscribe';
import { currencyListQuery } from '#/shared/currency/core/currencyListQuery';
import { noop } from '#/shared/other/core/noop';
import { borrowDebtFormat } from '../borrowFigures';
import { borrowActiveListQuery } from './borrowActive';

jest.mock('#/shared/api/core/socketTrade/socketTradeSubscribe');

afterEach(() => {
  apiDeinit();
  jest.useRealTimers();
});

test('the last message before a commit is the whole list, unless the connection was new', async () => {
  jest.useFakeTimers();
  apiInit({} as ApiRuntime);
  // Seeds the list that the query waits for before it subscribes; the alias turns the trade ticker
  // COSMOS into ATOM.
  queryUpdate(currencyListQuery(), { aliases: { COSMOS: 'ATOM' }, data: {} });
  const subscribe = jest.mocked(socketTradeSubscribe).mockReturnValue(noop);
  queryFetch(borrowActiveListQuery()).catch(noop);
  // Lets the pending promises run, so that the query has subscribed before its listener is picked
  // up.
  await jest.advanceTimersByTimeAsync(0);
  const listener = subscribe.mock.lastCall![1];
  const push = (...assets: string[]) =>
    listener.onMessage({ records: assets.map((asset) => ({ amount: '-0.5', asset })) });
  const committed = () => {
    listener.onCommit();
    return queryGet(borrowActiveListQuery())?.map(({ amount, asset }) => `${amount} ${asset}`);
  };

  // Replaced by the next message before the commit, so BTC never reaches the list.
  push('BTC');
  push('ETH', 'COSMOS');
  expect(committed()).toEqual(['0.5 ETH', '0.5 ATOM']);
  push('BTC');
  // Discards the pending BTC, so the commit that follows leaves the list as it was.
  listener.onConnect({ isFirst: false });
  expect(committed()).toEqual(['0.5 ETH', '0.5 ATOM']);
  // An empty message is still a list: it clears the loans, unlike a commit with nothing pending.
  push();
  expect(committed()).toEqual([]);
});

test('where no socket tells of loans, the history does: what runs, and what is left of it', async () => {
  jest.useFakeTimers();
  // Twenty loans fill a whole page, which makes the query ask for the next one; being finished,
  // they are all left out.
  const past = Array.from({ length: 20 }, () => ({
    ticker: 'SOL',
    status: 'Finished',
    states: [],
  }));
  // The changes add up to -0.3, and the sign is flipped to give a debt of 0.3.
  const states = [{ change: '0.2' }, { change: '-0.5' }];
  const pages = [past, [{ ticker: 'ETH', status: 'Active', createdAt: 1, states }]];
  const onHttpRequest = jest.fn(async () => ({ data: pages.shift() }));
  apiInit({ onHttpRequest } as unknown as ApiRuntime);
  tradeOwnLine.lost();
  await jest.advanceTimersByTimeAsync(16_000);

  const loans = await queryFetch(borrowActiveListQuery());
  expect(loans).toEqual([{ amount: '0.3', asset: 'ETH', openAt: 1 }]);
  // The accrued fee isn't known.
  expect(borrowDebtFormat(loans[0]!)).toBe('≥ 0.3 ETH');
  tradeOwnLine.rest();
});
