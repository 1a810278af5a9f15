import { useEffect, useState } from 'react';
import { useIsLazy } from '#/shared/navigation/core/useIsLazy';
import { DURATION_SECOND } from './duration';

/**
 * The device's clock in milliseconds, renewed every second: for measuring from an instant that the
 * device noted itself, such as when an answer came. It never reads earlier than that instant, and
 * rests without one and out of sight.
 */
export function useDeviceTime(since: number | undefined): number {
  const isLazy = useIsLazy();
  const [now, setNow] = useState(Date.now);
  useEffect(() => {
    if (!since || isLazy) return;
    const tick = () => setNow(Date.now());
    const timer = setInterval(tick, DURATION_SECOND);
    tick();
    return () => clearInterval(timer);
  }, [since, isLazy]);
  return Math.max(now, since ?? 0);
}
