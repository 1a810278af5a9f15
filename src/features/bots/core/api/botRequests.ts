import { type ActionAnswer, httpExecute } from '#/shared/api/core/http/httpExecute';
import type { HttpActing } from '#/shared/api/core/http/httpRequest';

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
