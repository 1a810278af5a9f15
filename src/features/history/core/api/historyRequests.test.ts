/*
 * Checks record lookups, the deposit list, export requests and file names without a network. The
 * tests that would reach the exchange share one mocked `httpExecute`, whose answers are queued in
 * the order in which the code is to ask for them. Each test should use up what it queues, or the
 * rest could answer a later one.
 */
import { HttpError } from '#/shared/api/core/error/HttpError';
import { httpExecute } from '#/shared/api/core/http/httpExecute';
import type { HttpSearchParams } from '#/shared/api/core/http/httpRequest';
import { historyIsNotFound, historyRecordFind } from '#/shared/api/core/query/historyPaging';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { pageIsFinal } from '#/shared/api/core/query/page';
import { queryFetch } from '#/shared/api/core/query/queryFetch';
import { historyDepositListQuery } from '../../money/core/historyDeposits';
import { HistoryReportTimePeriod } from '../historyPeriod';
import { generateExportMutation, historyExportFileName } from './historyExports';

// Jest lifts this call above the imports, so the modules under test get the mock as well.
jest.mock('#/shared/api/core/http/httpExecute');

const list = (searchParams: HttpSearchParams) =>
  ({ method: 'GET', url: { path: '/list', searchParams } }) as const;
const context = { signal: new AbortController().signal } as Parameters<typeof historyRecordFind>[2];

test('a lookup without an id asks for nothing: the newest record would be taken for it', async () => {
  // With `never` as the row, the result can only be the caught error, which `historyIsNotFound`
  // then takes without a cast.
  const error = await historyRecordFind<never>(list, '', context).catch((each: Error) => each);
  expect(historyIsNotFound(error)).toBe(true);
  // This has to stand before the second lookup, which does call the mock.
  expect(httpExecute).not.toHaveBeenCalled();

  // Being offline says nothing about the record, so it mustn't pass for a missing one.
  jest.mocked(httpExecute).mockRejectedValueOnce(new Error('Offline'));
  const failure = await historyRecordFind<never>(list, '7', context).catch((each: Error) => each);
  expect(historyIsNotFound(failure)).toBe(false);
});

test('a record is the one with its id, also where the exchange answers its newest ones', async () => {
  const newest = { data: [{ id: 9 }] };
  const all = { data: [{ id: 9 }, { id: 7, market: 'BTC_USDT' }] };
  // The first answer holds only id 9, so the lookup for '7' has to go on to the second. The ids
  // are numbers there, while the one looked for is a string.
  jest.mocked(httpExecute).mockResolvedValueOnce(newest).mockResolvedValueOnce(all);
  expect(await historyRecordFind(list, '7', context)).toMatchObject({ market: 'BTC_USDT' });

  // When neither answer has the id, the lookup must fail as not found and not settle for record 9.
  jest.mocked(httpExecute).mockResolvedValueOnce(newest).mockResolvedValueOnce(newest);
  const missing = await historyRecordFind(list, '7', context).catch((each: Error) => each);
  expect(historyIsNotFound(missing as Error)).toBe(true);
});

test('an exchange without a list of deposits tells them among all movements', async () => {
  const movement = { ticker: 'BTC', amount: '1', direction: 'deposit', status: 'success' };
  // Only the first is a deposit: the second comes in but is of type "investment", and the third
  // goes out.
  const data = [
    { ...movement, id: '1', type: 'deposit' },
    { ...movement, id: '2', type: 'investment' },
    { ...movement, id: '3', direction: 'withdraw' },
  ];
  jest
    .mocked(httpExecute)
    .mockRejectedValueOnce(new HttpError({ tag: 'api', status: 404 }))
    .mockResolvedValueOnce({ data, pagination: { limit: 3, offset: 0 } });
  const { pages } = await queryFetch(historyDepositListQuery({}));
  expect(pages[0]!.data.map(({ id }) => id)).toEqual(['1']);
  // Three rows came for a limit of 3, so more may follow. Judged by the one row left after
  // filtering, the list would end too early.
  expect(pageIsFinal(pages[0]!)).toBe(false);
});

test('old trades are exported from the archive', async () => {
  const body = { exportType: 'deals', from: 1, to: 2 };
  const timePeriod = HistoryReportTimePeriod.Old;
  await mutationExecute(generateExportMutation(), { ...body, timePeriod });
  // The body is compared in full, so a `timePeriod` left in it would fail the test.
  expect(httpExecute).toHaveBeenLastCalledWith({
    body,
    headers: { 'X-Time-Zone': Intl.DateTimeFormat().resolvedOptions().timeZone },
    method: 'POST',
    url: { path: '/v2/export/archive/history' },
  });
});

test('a file is named after its period, or after the day on which it was made', () => {
  // A text without a zone is read as local time, and noon keeps well away from a change of day.
  const [march, april] = ['2026-03-05T12:00', '2026-04-06T12:00'].map(
    (text) => new Date(text).getTime() / 1000,
  ) as [number, number];
  const item = { id: '1', date: april, status: 'done', subType: 'deposit' } as const;
  expect(historyExportFileName({ ...item, params: { from: march, to: april } })).toBe(
    'Export(deposit)5 Mar 2026-6 Apr 2026.xlsx',
  );
  expect(historyExportFileName({ ...item, params: {} })).toBe('Export(deposit)6 Apr 2026.xlsx');
});
