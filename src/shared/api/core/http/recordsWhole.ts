import { isRecord } from '#/shared/other/core/isRecord';
import type { Page } from '../query/page';

/** What a record may lack can't be needed. */
type Certain<Row> = {
  [Field in keyof Row & string]-?: Row[Field] & (null | undefined) extends never ? Field : never;
}[keyof Row & string];

export type Needed<Row> = readonly Certain<Row>[];

function isWhole<Row extends object>(record: Row, needed: Needed<Row>): boolean {
  return isRecord(record) && needed.every((field) => (record[field] ?? null) !== null);
}

/**
 * The records of an answer that have what the app can't do without. A newer exchange, or one on a bad
 * day, may send one that lacks it: it would take down every screen that counts, sorts or draws the others.
 * To its owner, money or a card that is left out is gone: what can have a stand-in isn't needed.
 */
export function recordsWhole<Row extends object>(
  records: readonly Row[],
  needed: Needed<Row>,
): Row[] {
  return records.filter((record) => isWhole(record, needed));
}

/** The same for records by ticker. */
export function recordsByTickerWhole<Row extends object>(
  records: Readonly<Record<string, Row>>,
  needed: Needed<Row>,
): Record<string, Row> {
  return Object.fromEntries(
    Object.entries(records).filter(([, record]) => isWhole(record, needed)),
  );
}

/** The same for a page, which still knows how many it was sent. */
export function pageWhole<Row extends object>(page: Page<Row>, needed: Needed<Row>): Page<Row> {
  const data = recordsWhole(page.data, needed);
  return { ...page, data, lostCount: page.data.length - data.length };
}
