/*
 * Counts down to a deadline, rendering anew as the whole seconds change, and stops its timer at
 * zero. A new deadline starts a new timer.
 */
import { useEffect, useState } from 'react';
import { DURATION_SECOND, type Duration } from '#/shared/time/duration';

/**
 * Rounds up and gives milliseconds: 1500 ms before the deadline it is 2000, and from the deadline
 * on it is 0.
 */
const secondsUntil = (deadline: number) =>
  Math.max(0, Math.ceil((deadline - Date.now()) / DURATION_SECOND)) * DURATION_SECOND;

/** The whole seconds until an instant of this phone's own clock. */
export function useTimeLeft(deadline: number): Duration {
  const [timeLeft, setTimeLeft] = useState(() => secondsUntil(deadline));

  useEffect(() => {
    const tick = () => {
      const next = secondsUntil(deadline);
      setTimeLeft(next);
      if (next === 0) clearInterval(timer);
    };
    const timer = setInterval(tick, DURATION_SECOND);
    // Must follow the line that sets `timer`: with a deadline already past, `tick` clears it at
    // once. It also spares a changed deadline a second of the old value.
    tick();
    return () => clearInterval(timer);
  }, [deadline]);

  return timeLeft;
}
