import { queryEnsure } from '#/shared/api/core/query/queryEnsure';
import { queryGet } from '#/shared/api/core/query/queryGet';
import { timeDeviationQuery } from '#/shared/api/core/session/timeDeviationQuery';
import { dateToMilliseconds } from '#/shared/time/date';
import { timeGet } from '#/shared/time/timeGet';

/** The exchange's clock in milliseconds, as far as it is known: candles end by it. */
export function exchangeTimeNow(): number {
  return Date.now() + (queryGet(timeDeviationQuery()) ?? 0);
}

/** The exchange's clock; the device's own where the exchange can't be asked. */
export async function exchangeTimeGet(): Promise<Date> {
  const deviation = await queryEnsure(timeDeviationQuery()).catch(() => 0);
  return new Date(dateToMilliseconds(await timeGet()) + deviation);
}
