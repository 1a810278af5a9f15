/*
 * Writes the records of one list into an xlsx file, using the columns that `EXPORT_COLUMNS` has
 * for it. Cells are worked out before the header, because a column's title names the time zone
 * only if some cell in it holds a time. `subType` has to be a key of `EXPORT_COLUMNS`.
 */
import { wallTime } from '../invest/schedule';
import { type Column, EXPORT_COLUMNS, word } from './exportsColumns';

/** What a spreadsheet's file can't hold, and won't open with. */
const UNWRITABLE = /(?![\t\n\r])[\p{Cc}\ufffe\uffff]/gu;

/**
 * Lone surrogates are replaced before other characters are dropped; pairs, such as emoji, stay
 * whole.
 */
function cellOf(value: unknown, timeZone: string) {
  // A spreadsheet's time has no zone, so the date is shifted to show the zone's wall clock.
  if (value instanceof Date) return new Date(wallTime(value.getTime(), timeZone));
  return typeof value === 'string'
    ? value.replace(/\p{Surrogate}/gu, '\ufffd').replace(UNWRITABLE, '')
    : (value ?? null);
}

/** A spreadsheet with a row for each record of a list. Above its times stands their zone. */
export async function exportWorkbook(
  subType: string,
  rows: object[],
  timeZone = 'UTC',
): Promise<Buffer> {
  // Loaded here, so that the library costs nothing until something is exported.
  const { default: Excel } = await import('exceljs');
  const book = new Excel.Workbook();
  const sheet = book.addWorksheet(word(`history.subTab.${subType}`), {
    views: [{ state: 'frozen', ySplit: 1 }],
  });
  const columns = EXPORT_COLUMNS[subType] as Column<object>[];
  const lines = rows.map((row) => columns.map(([, cell]) => cellOf(cell(row), timeZone)));
  sheet.columns = columns.map(([title], index) => {
    const isTime = lines.some((line) => line[index] instanceof Date);
    return { header: isTime ? `${word(title)} (${timeZone})` : word(title), width: 24 };
  });
  sheet.getRow(1).font = { bold: true };
  for (const line of lines) {
    sheet.addRow(line).eachCell((cell) => {
      if (cell.value instanceof Date) cell.numFmt = 'yyyy-mm-dd hh:mm:ss';
    });
  }
  return Buffer.from(await book.xlsx.writeBuffer());
}
