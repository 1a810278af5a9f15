import { HttpError } from '../error/HttpError';
import { httpExecute } from './httpExecute';
import type { HttpRequest } from './httpRequest';
import { type Needed, recordsWhole } from './recordsWhole';

/**
 * Asks, by a request that moves nothing, for what the app can't go on without: a draft's id, a pass. An
 * answer that lacks what is `needed` is a failure that leaves nobody in doubt.
 */
export async function httpAsk<Data extends object>(
  request: HttpRequest,
  needed: Needed<Data>,
): Promise<Data> {
  const answer = await httpExecute<Data>({ ...request, acts: false });
  const [whole] = recordsWhole([answer as Data], needed);
  if (whole) return whole;
  const error = new HttpError({ tag: 'parse', status: 200 });
  error.isHarmless = true;
  throw error;
}
