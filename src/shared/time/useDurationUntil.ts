import { DURATION_ZERO, type Duration } from './duration';
import { useExchangeTime } from './useExchangeTime';

/** Time left until `to` on the exchange's clock, renewed every second until nothing is left. */
export function useDurationUntil(to: Date | null | undefined): Duration {
  const anchor = to?.getTime();
  const now = useExchangeTime({ anchor, until: anchor });
  return anchor === undefined ? DURATION_ZERO : Math.max(DURATION_ZERO, anchor - now);
}
