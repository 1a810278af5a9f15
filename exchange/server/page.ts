import type { Call } from './routes';

const LIMIT_MOST = 100;

function countRead(text: string | undefined, otherwise: number): number {
  return /^\d{1,9}$/.test(text ?? '') ? Number(text) : otherwise;
}

/** The part of a list that the query's `limit` and `offset` ask for, with its `pagination`. */
export function pageMake<T>({ query }: Pick<Call, 'query'>, rows: T[]) {
  const limit = Math.min(Math.max(countRead(query.limit, 20), 1), LIMIT_MOST);
  const offset = countRead(query.offset, 0);
  return {
    data: rows.slice(offset, offset + limit),
    pagination: { limit, offset, total: rows.length },
  };
}
