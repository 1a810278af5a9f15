import { type ActionAnswer, httpExecute } from '#/shared/api/core/http/httpExecute';
import type { HttpActing } from '#/shared/api/core/http/httpRequest';

export function botSend<Data>(
  method: 'POST' | 'PUT',
  path: string,
  body?: object,
  acting?: HttpActing,
): Promise<ActionAnswer<Data>> {
  return httpExecute<Data>({ ...acting, method, url: { path }, body });
}
