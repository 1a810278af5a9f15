import { useEffect, useRef } from 'react';
import { ActivityAppState, type AppStateAddEventListener } from '#/platform/ActivityAppState';
import { appStateGet } from '#/platform/appState';

type Timer = ReturnType<typeof setTimeout>;

/**
 * Runs the effect once the app has been away for `interval` milliseconds: on its return, or by a
 * timer when only its main screen is covered.
 */
export function useInactiveEffectEager(
  interval: number,
  effect: () => unknown,
  addEventListener: AppStateAddEventListener = ActivityAppState.addEventListener,
): void {
  const leftAt = useRef<number | null>(null);
  const timer = useRef<Timer | null>(null);

  useEffect(() => {
    const timerClear = () => {
      if (timer.current !== null) clearTimeout(timer.current);
      timer.current = null;
    };
    const decide = () => {
      // Setting the clock back doesn't make the time away shorter.
      const isDue = leftAt.current !== null && Math.abs(Date.now() - leftAt.current) >= interval;
      leftAt.current = null;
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
      leftAt.current ??= Date.now();
      timer.current ??= setTimeout(timerEnd, interval);
    });
    return () => subscription.remove();
  }, [interval, effect, addEventListener]);

  useEffect(
    () => () => {
      if (timer.current !== null) clearTimeout(timer.current);
    },
    [],
  );
}
