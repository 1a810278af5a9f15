import { httpExecute } from './httpExecute';
import type { HttpActing } from './httpRequest';

/** Sends what the exchange acts on, and gives the `data` of its answer. */
export async function httpPostData<Data>(
  path: string,
  body: object,
  acting?: HttpActing,
): Promise<Data> {
  const request = { ...acting, method: 'POST', url: { path }, body } as const;
  return (await httpExecute<{ data: Data }>(request)).data;
}
