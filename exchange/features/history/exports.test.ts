/** @jest-environment node */
import Excel from 'exceljs';
import type { HistoryExportItem } from '#/features/history/core/api/historyExports';
import { SECOND } from '../../engine/clock';
import { testExchangeStart } from '../../testExchange';

it('makes a file of what the same filters list, for its owner only', async () => {
  const { control, guest, me, signIn } = await testExchangeStart();
  const all = (await me.get('/v2/history/investments?limit=100')).data;
  const [to, from] = [all[0].openedDate, all.at(-2).openedDate];
  const listed = (await me.get(`/v2/history/investments?limit=100&from=${from}&to=${to}`)).data;
  expect(listed.length).toBe(all.length - 1);

  const asked = { exportType: 'investment', from, to };
  expect((await me.post('/v2/export/history', asked)).status).toBe(200);
  const [made]: HistoryExportItem[] = (await me.get('/v2/export')).data;
  expect(made).toMatchObject({ params: { from, to }, status: 'pending', subType: 'investment' });
  const path = `/v2/export/${made!.id}`;
  expect((await me.get(path)).status).toBe(409);

  await control('clock', { advance: 3 * SECOND });
  expect((await me.get('/v2/export')).data[0].status).toBe('done');
  const book = new Excel.Workbook();
  await book.xlsx.load(await me.file(path));
  const sheet = book.worksheets[0]!;
  const column = (name: string) => {
    const index = (sheet.getRow(1).values as string[]).indexOf(name);
    return (sheet.getColumn(index).values as unknown[]).slice(2);
  };
  expect(column('Id')).toEqual(listed.map(({ id }: { id: string }) => id));
  expect(column('Opened amount')).toEqual(
    listed.map((row: { openedAmount: string }) => row.openedAmount),
  );

  const other = await signIn('other@korvex.test', { main: {} });
  expect((await other.get('/v2/export')).data).toEqual([]);
  expect((await other.get(path)).status).toBe(404);
  expect((await guest.get(path)).status).toBe(401);
});
