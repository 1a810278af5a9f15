import { isRecord } from '#/shared/other/core/isRecord';
import { httpPayloadOf } from '../answers/payload';
import { stateIsAskedFor, stateIsRefusal, stateWaits } from '../answers/states';
import { type ApiErrorBody, HttpError } from '../error/HttpError';
import { errorsRead } from './httpAnswer';
import type { HttpRequest } from './httpRequest';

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
    const isRefused = counts && stateIsRefusal(status) && !stateIsAskedFor(status, request);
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
