import { queryGet } from '#/shared/api/core/query/queryGet';
import { timeDeviationQuery } from '#/shared/api/core/session/timeDeviationQuery';

/**
 * The present by the exchange's clock, as far as that is known; the phone's may be wrong. Whatever
 * is compared with times of the exchange, or sent to it, goes by this.
 */
export function dateNow(): Date {
  return new Date(Date.now() + (queryGet(timeDeviationQuery()) ?? 0));
}
