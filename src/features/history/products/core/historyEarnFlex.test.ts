/*
 * Checks when the search for a flexible plan may fall back from the position's id to its currency.
 * A failed request has to surface as an error, and only an empty answer may lead to the second
 * request. HTTP is mocked, so the search parameters of the recorded calls show which path was
 * taken.
 */
import { httpExecute } from '#/shared/api/core/http/httpExecute';
import { queryClient } from '#/shared/api/core/query/queryClient';
import { queryFetch } from '#/shared/api/core/query/queryFetch';
import { historyEarnFlexQuery } from './historyEarnFlex';

jest.mock('#/shared/api/core/http/httpExecute');
jest.mock('#/shared/api/core/session/apiSession', () => ({ isLoggedIn: () => true }));

afterEach(() => queryClient.clear());

const asked = () => jest.mocked(httpExecute).mock.calls.map(([{ url }]) => url.searchParams);

test('only an id that no position has leads to the latest of the currency', async () => {
  const latest = { id: 'latest', ticker: 'ETH' };
  const execute = jest.mocked(httpExecute);
  execute.mockRejectedValueOnce(new Error('Offline'));
  const query = historyEarnFlexQuery({ id: 'eth-flex', ticker: 'ETH' });
  await expect(queryFetch(query, { retry: false })).rejects.toThrow('Offline');
  expect(asked()).toEqual([{ limit: 1, offset: 0, value: 'eth-flex' }]);

  // Anything searched by value is now unknown, so the plan can come only from the request by
  // ticker.
  execute.mockImplementation(async ({ url }) => ({
    data: url.searchParams?.value ? [] : [latest],
  }));
  expect(await queryFetch(query)).toEqual(latest);
  expect(asked().at(-1)).toEqual({ limit: 1, offset: 0, ticker: 'ETH' });
});
