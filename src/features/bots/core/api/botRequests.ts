import { httpExecute } from '#/shared/api/core/http/httpExecute';
import type { HttpActing } from '#/shared/api/core/http/httpRequest';

export function botSend<Data>(
  method: 'POST' | 'PUT',
  path: string,
  body?: object,
  acting?: HttpActing,
): Promise<Data> {
  return httpExecute<Data>({ ...acting, method, url: { path }, body });
}
