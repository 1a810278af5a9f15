import { type Needed, recordFill, recordsWhole, type StandIn } from '../answers/recordsWhole';
import { HttpError } from '../error/HttpError';
import { httpExecute } from './httpExecute';
import type { HttpRequest } from './httpRequest';

/**
 * Asks, by a request that moves nothing, for what the app can't go on without: a draft's id, a pass. An
 * answer that lacks what is `needed`, and has nothing that stands for it, is a failure that leaves nobody
 * in doubt.
 */
export async function httpAsk<Data extends object>(
  request: HttpRequest,
  needed: Needed<Data>,
  standIn?: StandIn<Data>,
): Promise<Data> {
  const answer = (await httpExecute<Data>({ ...request, acts: false })) as Data;
  const [whole] = recordsWhole([recordFill<Data>(answer, standIn?.(answer) ?? {})], needed);
  if (whole) return whole;
  const error = new HttpError({ tag: 'parse', status: 200 });
  error.isHarmless = true;
  throw error;
}
