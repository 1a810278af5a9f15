import { NetworkSilence } from '#/platform/networkFetch';
import { actionOrigin, actionStep } from '#/shared/action/actionStep';
import { sleep } from '#/shared/other/core/sleep';
import { HttpError } from '../error/HttpError';
import { apiSessionGuardLoad } from '../http/httpTransport';
import type { QueryConfigAsking } from './queryConfig';
import { queryFetch } from './queryFetch';
import type { QueryFetchable } from './queryFetchable';

/** Whoever saves is told after so long that nothing was sent. */
const PATIENCE = 20_000;
/** Whoever can go on without an answer needn't wait for one as long. */
const PATIENCE_OPTIONAL = 5_000;

declare const isAsked: unique symbol;

/** Gives a record as the exchange has it now. Only `recordRead` makes one: what the phone had is no answer. */
export type RecordRead<Record> = (() => Promise<Record>) & { [isAsked]: true };

async function patienceEnd(): Promise<never> {
  await sleep(PATIENCE);
  const error = new HttpError({ tag: 'fetch', error: new NetworkSilence() });
  error.isHarmless = true;
  throw error;
}

/**
 * Where to read a record that is about to be changed, and how to find it in the answer. What only a socket
 * tells may have to do without: `unread` then asks the user, and gives what was shown.
 */
export function recordRead<Data, Record = Data>(
  query: QueryFetchable<Data> & Pick<QueryConfigAsking, 'asks'>,
  find: (answer: Data) => Record = (answer) => answer as unknown as Record,
  unread?: () => Promise<Record>,
): RecordRead<Record> {
  const read = async () => {
    const answer = queryFetch(query).then(async (data) => {
      // Another account doesn't have the record, which hasn't ended for that.
      await (await apiSessionGuardLoad()).apiSessionProve(actionOrigin());
      return () => find(data);
    });
    const silence = unread ? sleep(PATIENCE_OPTIONAL).then(() => unread) : patienceEnd();
    // Whoever has left is told neither of the answer nor that none came.
    const recordGet = await actionStep(Promise.race([answer, silence]));
    return recordGet();
  };
  return read as RecordRead<Record>;
}
