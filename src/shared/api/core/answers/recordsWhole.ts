// Exchanges leave fields out of their records, or send null for them. A record counts for what identifies it;
// what else is missing stays unknown, unless the reader has a stand-in for it.
import { isRecord } from '#/shared/other/core/isRecord';
import type { Page } from '../query/page';

/** What a record may lack can't be needed. */
type Certain<Row> = {
  [Field in keyof Row & string]-?: Row[Field] & (null | undefined) extends never ? Field : never;
}[keyof Row & string];

export type Needed<Row> = readonly Certain<Row>[];

/** What stands for fields that didn't come, where `needed` can do without them. */
export type StandIn<Row> = (record: Row) => Partial<Row>;

/** A record with what stands for the fields that didn't come, or came as `null`. */
export function recordFill<Row extends object>(
  record: Partial<Row>,
  standIn: Partial<NoInfer<Row>>,
): Row {
  const filled = { ...record, ...standIn } as Row;
  for (const name of Object.keys(record) as (keyof Row)[]) {
    filled[name] = record[name] ?? filled[name];
  }
  return filled;
}

function isWhole<Row extends object>(record: Row, needed: Needed<Row>): boolean {
  return isRecord(record) && needed.every((field) => (record[field] ?? null) !== null);
}

/**
 * The records of an answer that have what makes them one: an id, a ticker. To its owner, money or a card
 * that is left out is gone, so nothing else is needed. Figures that are missing read as unknown; a name or
 * a list that the app works with gets a stand-in.
 */
export function recordsWhole<Row extends object>(
  records: readonly Row[],
  needed: Needed<Row>,
  standIn?: StandIn<Row>,
): Row[] {
  const whole = records.filter((record) => isWhole(record, needed));
  return standIn ? whole.map((record) => recordFill(record, standIn(record))) : whole;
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
export function pageWhole<Row extends object>(
  page: Page<Row>,
  needed: Needed<Row>,
  standIn?: StandIn<Row>,
): Page<Row> {
  const data = recordsWhole(page.data, needed, standIn);
  const lostCount = (page.lostCount ?? 0) + page.data.length - data.length;
  return { ...page, data, lostCount };
}
