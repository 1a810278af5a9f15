import { SECOND } from '../engine/clock';
import type { Call } from './routes';

type Past = {
  id: string | number;
  /** Milliseconds since 1970. */
  createdAt: number;
  /** One, or all that it is found by. */
  ticker?: string | string[];
};

/**
 * Keeps the records that a history list asks for: those of the query's `ticker` from `from` to `to`,
 * in seconds and both included, and with a `value` only the one that has it as its id.
 */
export function historyFilter({ query: { from, ticker, to, value } }: Pick<Call, 'query'>) {
  return ({ createdAt, id, ticker: own = [] }: Past) =>
    (value === undefined || String(id) === value.trim()) &&
    (!ticker || [own].flat().includes(ticker)) &&
    !(createdAt < Number(from) * SECOND) &&
    !(to && createdAt >= (Number(to) + 1) * SECOND);
}
