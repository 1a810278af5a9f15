import { httpExecute } from '#/shared/api/core/http/httpExecute';
import type { HttpSearchParams } from '#/shared/api/core/http/httpRequest';
import { historyIsNotFound, historyRecordFind } from '#/shared/api/core/query/historyPaging';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { HistoryReportTimePeriod } from '../historyPeriod';
import { generateExportMutation, historyExportFileName } from './historyExports';

jest.mock('#/shared/api/core/http/httpExecute');

const list = (searchParams: HttpSearchParams) =>
  ({ method: 'GET', url: { path: '/list', searchParams } }) as const;
const context = { signal: new AbortController().signal } as Parameters<typeof historyRecordFind>[2];

test('a lookup without an id asks for nothing: the newest record would be taken for it', async () => {
  const error = await historyRecordFind<never>(list, '', context).catch((each: Error) => each);
  expect(historyIsNotFound(error)).toBe(true);
  expect(httpExecute).not.toHaveBeenCalled();

  jest.mocked(httpExecute).mockRejectedValueOnce(new Error('Offline'));
  const failure = await historyRecordFind<never>(list, '7', context).catch((each: Error) => each);
  expect(historyIsNotFound(failure)).toBe(false);
});

test('old trades are exported from the archive', async () => {
  const body = { exportType: 'deals', from: 1, to: 2 };
  const timePeriod = HistoryReportTimePeriod.Old;
  await mutationExecute(generateExportMutation(), { ...body, timePeriod });
  expect(httpExecute).toHaveBeenLastCalledWith({
    body,
    method: 'POST',
    url: { path: '/v2/export/archive/history' },
  });
});

test('a file is named after its period, or after the day on which it was made', () => {
  const [march, april] = ['2026-03-05T12:00', '2026-04-06T12:00'].map(
    (text) => new Date(text).getTime() / 1000,
  ) as [number, number];
  const item = { id: '1', date: april, status: 'done', subType: 'deposit' } as const;
  expect(historyExportFileName({ ...item, params: { from: march, to: april } })).toBe(
    'Export(deposit)5 Mar 2026-6 Apr 2026.xlsx',
  );
  expect(historyExportFileName({ ...item, params: {} })).toBe('Export(deposit)6 Apr 2026.xlsx');
});
