import { type ActionAnswer, httpExecute } from '#/shared/api/core/http/httpExecute';
import type { HttpActing } from '#/shared/api/core/http/httpRequest';
import { type Needed, recordsWhole } from '#/shared/api/core/http/recordsWhole';
import { isRecord } from '#/shared/other/core/isRecord';

/** A bot in error still holds its funds, and does what it is asked to. */
const isDone = ({ id, status }: { id?: unknown; status?: unknown }) => !!id && status === 'error';

export function botSend<Data>(
  method: 'POST' | 'PUT',
  path: string,
  body?: object,
  acting?: HttpActing,
): Promise<ActionAnswer<Data>> {
  return httpExecute<Data>({ ...acting, isDone, method, url: { path }, body });
}

/** The list that an answer is or holds; nothing where it has neither. */
export function botRecordsOf<Row extends object>(answer: unknown, needed: Needed<Row>): Row[] {
  const parts = isRecord(answer) ? Object.values(answer) : [answer];
  return recordsWhole<Row>(parts.find(Array.isArray) ?? [], needed);
}
