import { SECOND } from '../../engine/clock';
import type { Call } from '../../server/routes';

/** Keeps the records of the query's `ticker` that began between `from` and `to`, in seconds. */
export function historyFilter({ query: { from, ticker, to } }: Pick<Call, 'query'>) {
  return (record: { ticker: string; createdAt: number }) =>
    (!ticker || record.ticker === ticker) &&
    !(record.createdAt < Number(from) * SECOND) &&
    !(to && record.createdAt >= (Number(to) + 1) * SECOND);
}
