import { type Column, EXPORT_COLUMNS, word } from './exportsColumns';

/** What a spreadsheet's file can't hold, and won't open with. */
const UNWRITABLE = /(?![\t\n\r])[\p{Cc}\ufffe\uffff]/gu;

const cellOf = (value: unknown) =>
  typeof value === 'string'
    ? value.replace(/\p{Surrogate}/gu, '\ufffd').replace(UNWRITABLE, '')
    : (value ?? null);

/** A spreadsheet with a row for each record of a list, its times in UTC. */
export async function exportWorkbook(subType: string, rows: object[]): Promise<Buffer> {
  const { default: Excel } = await import('exceljs');
  const book = new Excel.Workbook();
  const sheet = book.addWorksheet(word(`history.subTab.${subType}`), {
    views: [{ state: 'frozen', ySplit: 1 }],
  });
  const columns = EXPORT_COLUMNS[subType] as Column<object>[];
  sheet.columns = columns.map(([title]) => ({ header: word(title), width: 24 }));
  sheet.getRow(1).font = { bold: true };
  for (const row of rows) {
    sheet.addRow(columns.map(([, cell]) => cellOf(cell(row)))).eachCell((cell) => {
      if (cell.value instanceof Date) cell.numFmt = 'yyyy-mm-dd hh:mm:ss';
    });
  }
  return Buffer.from(await book.xlsx.writeBuffer());
}
