import { isRecord } from '#/shared/other/core/isRecord';
import { type ApiErrorBody, HttpError } from '../error/HttpError';
import { errorsRead } from './httpAnswer';
import { httpPayloadOf } from './httpPayload';
import type { HttpRequest } from './httpRequest';

const REFUSED = /^(cancel|declin|denied|error|expired|fail|refus|reject)/i;
const WAITS = /^(pending|processing|queued|waiting)/i;

/** Whether something has ended in this state without being done, whichever word a service has for it. */
export function stateIsRefusal(state: unknown): boolean {
  return REFUSED.test(String(state));
}

/** Whether something goes on in this state. Words that nobody knows may mean anything. */
export function stateWaits(state: unknown): boolean {
  return WAITS.test(String(state));
}

/** States that a request may ask for, with the words in which it does: what is stopped ends as "canceled". */
const WANTED = [
  { state: /^cancel/i, asked: /^DELETE|cancel|\/stop(?=,)/i },
  { state: /^(declin|denied|refus|reject)/i, asked: /declin|deny|refus|reject/i },
];

function isAskedFor(state: unknown, { body, method, url }: HttpRequest): boolean {
  const request = [method, url.path, (body as { status?: unknown })?.status].join();
  return WANTED.some((each) => each.state.test(String(state)) && each.asked.test(request));
}

/**
 * An answer may look like a success and say that it is none, within `data` or beside it: a refusal like any
 * other, in the exchange's own words where it has some.
 */
export function httpRefusalThrow(answer: unknown, request: HttpRequest, reads: boolean): void {
  const payload = httpPayloadOf(answer);
  for (const told of [answer, payload]) {
    if (!isRecord(told)) continue;
    const { status, success } = told;
    // What is read has states of its own.
    const counts = !reads || payload === null;
    const isRefused = counts && stateIsRefusal(status) && !isAskedFor(status, request);
    if (success === false || (isRefused && !request.isDone?.(told))) {
      const { code, errors, message, notification } = { ...(answer as ApiErrorBody), ...told };
      const said = { code, errors: errorsRead(errors), message, notification };
      throw new HttpError({ ...said, tag: 'api', status: 422 });
    }
    if (request.mayWait === false && stateWaits(status)) {
      throw new HttpError({ tag: 'pending' });
    }
  }
}
