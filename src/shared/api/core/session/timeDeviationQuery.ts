import { secondsFromMilliseconds } from '#/shared/time/date';
import {
  DURATION_INFINITY,
  DURATION_ZERO,
  type Duration,
  durationFromLiteral,
  durationFromSeconds,
} from '#/shared/time/duration';
import { TimeUnit } from '#/shared/time/TimeUnit';
import { queryConfigMake } from '../query/queryConfigMake';
import { queryKeyMake } from '../query/queryKeyMake';
import { socketTradeExecute } from '../socketTrade/socketTradeExecute';

/** Below it a difference is the way of the answer, not the clock. */
const DEVIATION_MIN = durationFromLiteral(2, TimeUnit.Second);

async function timeDeviationFetch(): Promise<Duration> {
  const local = secondsFromMilliseconds(Date.now());
  const server = await socketTradeExecute<number>({ method: 'server.time', params: [] });
  const deviation = durationFromSeconds(server - local);
  return Math.abs(deviation) < DEVIATION_MIN ? DURATION_ZERO : deviation;
}

/** How far the exchange's clock is ahead of the phone's. */
export function timeDeviationQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(timeDeviationQuery),
    queryFn: timeDeviationFetch,
    enabled: true,
    staleTime: DURATION_INFINITY,
    gcTime: DURATION_INFINITY,
  });
}
