import { DURATION_ZERO, type Duration } from './duration';
import { useExchangeTime } from './useExchangeTime';

/** Time passed since `from` on the exchange's clock, renewed every second. */
export function useDurationSince(from: Date | null | undefined): Duration {
  const anchor = from?.getTime();
  const now = useExchangeTime({ anchor });
  return anchor === undefined ? DURATION_ZERO : Math.max(DURATION_ZERO, now - anchor);
}
