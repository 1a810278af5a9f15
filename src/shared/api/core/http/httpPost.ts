import { type ActionAnswer, httpExecute } from './httpExecute';
import type { HttpActing } from './httpRequest';

/** Sends what the exchange acts on, and gives what its answer tells. */
export function httpPost<Data = void>(
  path: string,
  body?: object,
  acting?: HttpActing,
): Promise<ActionAnswer<Data>> {
  return httpExecute<Data>({ ...acting, method: 'POST', url: { path }, body });
}
