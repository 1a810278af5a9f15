/** @jest-environment node */
import Excel from 'exceljs';
import type { HistoryExportItem } from '#/features/history/core/api/historyExports';
import { SECOND } from '../../engine/clock';
import { testExchangeStart } from '../../testExchange';
import { EXPORT_COLUMNS } from './exportsColumns';
import { exportWorkbook } from './exportsWorkbook';

it('makes a file of what the same filters list, for its owner only', async () => {
  const { control, guest, me, signIn } = await testExchangeStart();
  const all = (await me.get('/v2/history/investments?limit=100')).data;
  // The list is newest first, so this range runs from the last but one to the newest and leaves
  // out just the oldest investment. A file that ignored its filters would have one row too many.
  const [to, from] = [all[0].openedDate, all.at(-2).openedDate];
  const listed = (await me.get(`/v2/history/investments?limit=100&from=${from}&to=${to}`)).data;
  expect(listed.length).toBe(all.length - 1);

  const asked = { exportType: 'investment', from, to };
  expect((await me.post('/v2/export/history', asked)).status).toBe(200);
  const [made]: HistoryExportItem[] = (await me.get('/v2/export')).data;
  expect(made).toMatchObject({ params: { from, to }, status: 'pending', subType: 'investment' });
  const path = `/v2/export/${made!.id}`;
  expect((await me.get(path)).status).toBe(409);

  // Exactly the time an export takes; the end of that time already counts as done.
  await control('clock', { advance: 3 * SECOND });
  expect((await me.get('/v2/export')).data[0].status).toBe('done');
  const book = new Excel.Workbook();
  await book.xlsx.load(await me.file(path));
  const sheet = book.worksheets[0]!;
  // ExcelJS counts rows and columns from 1 and leaves slot 0 empty. The index found in the heading
  // row is therefore the column's number, and slice(2) skips the empty slot and the heading.
  const column = (name: string) => {
    const index = (sheet.getRow(1).values as string[]).indexOf(name);
    return (sheet.getColumn(index).values as unknown[]).slice(2);
  };
  expect(column('ID')).toEqual(listed.map(({ id }: { id: string }) => id));
  expect(column('Deposit')).toEqual(
    listed.map((row: { openedAmount: string }) => row.openedAmount),
  );
  expect([column('Term'), column('APR')]).toEqual([
    ['180 days', '360 days'],
    ['11.78%', '11.02%'],
  ]);

  // Each list has its own words; one without a text would show its key.
  const types = Object.keys(EXPORT_COLUMNS);
  for (const exportType of types) await me.post('/v2/export/history', { exportType });
  await control('clock', { advance: 3 * SECOND });
  // The newest exports come first, so this takes just those made in the loop above and not the
  // investment file from before.
  for (const { id } of (await me.get('/v2/export')).data.slice(0, types.length)) {
    await book.xlsx.load(await me.file(`/v2/export/${id}`));
    const cells: unknown[] = [];
    book.worksheets[0]!.eachRow((row) => row.eachCell(({ value }) => void cells.push(value)));
    // Without this, an empty sheet would pass the next check.
    expect(cells.length).toBeGreaterThan(0);
    // Matches three or more words joined by dots, the form of a text key. A value such as 11.78%
    // doesn't match, since it starts with a digit.
    expect(cells.filter((value) => /^[a-z]\w*(\.\w+){2,}$/i.test(String(value)))).toEqual([]);
  }

  const other = await signIn('other@korvex.test', { main: {} });
  expect((await other.get('/v2/export')).data).toEqual([]);
  // Somebody else's export is answered as if it didn't exist, while a guest is turned away before
  // that.
  expect((await other.get(path)).status).toBe(404);
  expect((await guest.get(path)).status).toBe(401);
});

it('writes times as clocks show them where the user is, and says where that is', async () => {
  const book = new Excel.Workbook();
  // 21:30 UTC on 4 July is 00:30 on 5 July in Kyiv, three hours ahead in summer, so the day has to
  // change too. A spreadsheet date has no zone and is read back as UTC, hence the Z below.
  const code = { date: Date.UTC(2026, 6, 4, 21, 30) / SECOND, status: 'active' };
  await book.xlsx.load((await exportWorkbook('code', [code], 'Europe/Kyiv')) as never);
  const [title, date] = book.worksheets[0]!.getColumn(1).values.slice(1);
  expect([title, date]).toEqual(['Date (Europe/Kyiv)', new Date('2026-07-05T00:30:00Z')]);
});

it('leaves out the letters that no spreadsheet can hold', async () => {
  const book = new Excel.Workbook();
  // Three cases: U+FFFF and the control character vanish, while half of a surrogate pair becomes
  // U+FFFD.
  const code = { date: 0, description: 'Rent\uffff\u0001 \ud800 July', status: 'active' };
  await book.xlsx.load((await exportWorkbook('code', [code])) as never);
  expect(book.worksheets[0]!.getRow(2).values).toContain('Rent \ufffd July');
});
