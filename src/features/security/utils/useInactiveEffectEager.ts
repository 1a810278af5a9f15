import { useEffect, useRef } from 'react';
import { ActivityAppState, type AppStateAddEventListener } from '#/platform/ActivityAppState';
import { appStateGet } from '#/platform/appState';

type Timer = ReturnType<typeof setTimeout>;

/** Read from two clocks: the user can set the first one, the second may stand while the phone sleeps. */
type Moment = { date: number; ticks: number };

const momentNow = (): Moment => ({ date: Date.now(), ticks: performance.now() });

function millisecondsSince({ date, ticks }: Moment): number {
  return Math.max(Math.abs(Date.now() - date), performance.now() - ticks);
}

/** How soon a computer that slept with the app in sight is noticed: it tells no page. */
const PULSE = 1_000;

/**
 * Runs the effect once the app has been away for `interval` milliseconds: on its return, by a timer when
 * only its main screen is covered, or after the computer has slept.
 */
export function useInactiveEffectEager(
  interval: number,
  effect: () => unknown,
  addEventListener: AppStateAddEventListener = ActivityAppState.addEventListener,
): void {
  const leftAt = useRef<Moment | null>(null);
  const timer = useRef<Timer | null>(null);
  const pulseAt = useRef<Moment | null>(null);

  useEffect(() => {
    const timerClear = () => {
      if (timer.current !== null) clearTimeout(timer.current);
      timer.current = null;
    };
    const decide = () => {
      const isDue = leftAt.current !== null && millisecondsSince(leftAt.current) >= interval;
      leftAt.current = null;
      pulseAt.current = null;
      if (isDue) effect();
    };
    const timerEnd = () => {
      timer.current = null;
      if (appStateGet() === 'active') decide();
    };

    const subscription = addEventListener('change', (status) => {
      if (status === 'unknown') return;
      if (status === 'active') {
        timerClear();
        decide();
        return;
      }
      if (leftAt.current === null) leftAt.current = momentNow();
      if (timer.current === null) timer.current = setTimeout(timerEnd, interval);
    });
    const pulse = setInterval(() => {
      const slept = pulseAt.current && millisecondsSince(pulseAt.current);
      pulseAt.current = momentNow();
      if (slept && slept >= interval && !leftAt.current) effect();
    }, PULSE);
    return () => {
      subscription.remove();
      clearInterval(pulse);
    };
  }, [interval, effect, addEventListener]);

  useEffect(
    () => () => {
      if (timer.current !== null) clearTimeout(timer.current);
    },
    [],
  );
}
