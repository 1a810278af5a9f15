import { Side } from '#/features/trade/core/Side';

const TIME_NAME = /(At|Date|Time|^date|^lastDeposit)$/;

/** "openedAmount" is "Opened amount", and "reward.rewardSchema" is "Reward schema". */
function heading(name: string): string {
  const words = name
    .replace(/([a-z\d])([A-Z])/g, '$1 $2')
    .replaceAll('.', ' ')
    .toLowerCase()
    .replace(/\b(\w+) \1\b/g, '$1');
  return words.charAt(0).toUpperCase() + words.slice(1);
}

/** The fields of a record with those of the records in it; lists are left out. */
function fieldsOf(row: object, prefix = ''): [name: string, value: unknown][] {
  return Object.entries(row).flatMap(([name, value]): [string, unknown][] => {
    if (Array.isArray(value)) return [];
    if (value && typeof value === 'object') return fieldsOf(value, `${prefix}${name}.`);
    return [[prefix + name, value]];
  });
}

/** Amounts stay texts: a spreadsheet's numbers would lose their last digits. */
function cell(name: string, value: unknown): Date | string | number | null {
  if (value === null || value === undefined) return null;
  if (typeof value === 'number' && TIME_NAME.test(name)) return new Date(value * 1000);
  if (name === 'side') return value === Side.Buy ? 'buy' : 'sell';
  return typeof value === 'number' ? value : String(value);
}

/** A spreadsheet with a row for each record, its times in UTC. */
export async function exportWorkbook(title: string, rows: object[]): Promise<Buffer> {
  const { default: Excel } = await import('exceljs');
  const book = new Excel.Workbook();
  const sheet = book.addWorksheet(heading(title), { views: [{ state: 'frozen', ySplit: 1 }] });
  const records = rows.map((row) => fieldsOf(row));
  const names = [...new Set(records.flatMap((fields) => fields.map(([name]) => name)))];
  sheet.columns = names.map((name) => ({
    header: heading(name),
    key: name,
    width: 24,
    style: TIME_NAME.test(name) ? { numFmt: 'yyyy-mm-dd hh:mm:ss' } : {},
  }));
  sheet.getRow(1).font = { bold: true };
  for (const fields of records) {
    sheet.addRow(Object.fromEntries(fields.map(([name, value]) => [name, cell(name, value)])));
  }
  return Buffer.from(await book.xlsx.writeBuffer());
}
