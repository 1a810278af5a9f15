import { queryEnsure } from '#/shared/api/core/query/queryEnsure';
import { timeDeviationQuery } from '#/shared/api/core/session/timeDeviationQuery';
import { noop } from '#/shared/other/core/noop';
import { dateNow } from '#/shared/time/dateNow';

/** The exchange's clock; the device's own where the exchange can't be asked. */
export async function exchangeTimeGet(): Promise<Date> {
  await queryEnsure(timeDeviationQuery()).catch(noop);
  return dateNow();
}
