// Exchanges wrap what an answer tells in `data`, or don't, and a page's place among the others may stand beside
// it, within it or nowhere. What it tells is left as it is.
import { isRecord } from '#/shared/other/core/isRecord';
import type { HttpSearchParams } from '../http/httpRequest';
import type { Page } from '../query/page';

type Answer = { data: unknown; pagination?: unknown };

/**
 * What an answer tells stands in `data`, or is the answer itself: then it has no field `data` of its own.
 * Beside or within `data`, a page tells its place among the others.
 */
function answerOpen(answer: unknown): Answer {
  if (!isRecord(answer) || !('data' in answer)) return { data: answer };
  const { data } = answer;
  return isRecord(data) && 'data' in data && 'pagination' in data
    ? answerOpen(data)
    : (answer as Answer);
}

/** What an answer tells, in whichever wrapping it came. */
export function httpPayloadOf(answer: unknown): unknown {
  return answerOpen(answer).data;
}

/** A figure above 0, also one that came as text. */
function countOf(value: unknown): number | undefined {
  const count = Number(value ?? undefined);
  return count > 0 ? count : undefined;
}

/**
 * The same for a page. One that doesn't tell its place has the one that was asked for. It is the last
 * unless it holds just as many rows as that.
 */
export function httpPageOf(answer: unknown, asked: HttpSearchParams = {}): Page | undefined {
  const { data: rows, pagination } = answerOpen(answer);
  // Some exchanges send null for a page without rows, or have them in a field of its own.
  const data = rows === null ? [] : (listFind(rows) ?? rows);
  if (typeof data !== 'object') return undefined;
  const told = isRecord(pagination) ? pagination : {};
  const offset = countOf(told.offset ?? asked.offset) ?? 0;
  const limit = countOf(told.limit);
  if (limit) return { data: data as unknown[], pagination: { ...told, offset, limit } };

  const count = Object.keys(data).length;
  const isFull = count > 0 && count === countOf(asked.limit);
  return {
    data: data as unknown[],
    pagination: { ...told, offset, limit: isFull ? count : count + 1 },
  };
}

/** The list that an answer is, or that it holds as its only one. */
export function listFind<Row = unknown>(answer: unknown): Row[] | undefined {
  if (Array.isArray(answer)) return answer;
  const lists = Object.values(isRecord(answer) ? answer : {}).filter(Array.isArray);
  return lists.length === 1 ? lists[0] : undefined;
}
