import { useEffect, useState } from 'react';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { timeDeviationQuery } from '#/shared/api/core/session/timeDeviationQuery';
import { useIsLazy } from '#/shared/navigation/core/useIsLazy';
import { DURATION_SECOND, DURATION_ZERO } from './duration';

type Ticking = {
  /** The instant that is measured against; without one nothing ticks. */
  anchor: number | undefined;
  /** Ticking ends when this instant has come. */
  until?: number;
};

/** The exchange's clock in milliseconds, renewed every second while it is in sight. */
export function useExchangeTime({ anchor, until = Number.POSITIVE_INFINITY }: Ticking): number {
  const deviation = useQuery(timeDeviationQuery()).data ?? DURATION_ZERO;
  const isLazy = useIsLazy();
  const [now, setNow] = useState(Date.now);

  useEffect(() => {
    if (anchor === undefined || isLazy) return;
    const tick = () => {
      const time = Date.now();
      setNow(time);
      if (time + deviation >= until) clearInterval(timer);
    };
    const timer = setInterval(tick, DURATION_SECOND);
    tick();
    return () => clearInterval(timer);
  }, [anchor, until, deviation, isLazy]);

  return now + deviation;
}
