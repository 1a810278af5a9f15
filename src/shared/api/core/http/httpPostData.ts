import { httpExecute } from './httpExecute';

/** Sends what the exchange acts on, and gives the `data` of its answer. */
export async function httpPostData<Data>(path: string, body: object): Promise<Data> {
  return (await httpExecute<{ data: Data }>({ method: 'POST', url: { path }, body })).data;
}
