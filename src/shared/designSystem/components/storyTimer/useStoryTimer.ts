import { useEffect, useEffectEvent, useRef } from 'react';
import { type SharedValue, useSharedValue } from 'react-native-reanimated';

const TICK = 100;

type Options = {
  isEnabled: boolean;
  /** Milliseconds that a page is shown. */
  duration: number;
  onNext: () => void;
};

type StoryTimer = {
  /** Milliseconds left of the page, for drawing. */
  remaining: SharedValue<number>;
  pause: () => void;
  /** The page goes on where it was paused. */
  resume: () => void;
  restart: () => void;
};

/** Asks for the next page whenever the time of a page is over. */
export function useStoryTimer({ isEnabled, duration, onNext }: Options): StoryTimer {
  const remaining = useSharedValue(duration);
  const startedAt = useRef(0);
  const pausedElapsed = useRef<number | null>(null);

  const restart = () => {
    startedAt.current = Date.now();
    remaining.set(duration);
  };
  const pause = () => {
    pausedElapsed.current = Date.now() - startedAt.current;
  };
  const resume = () => {
    if (pausedElapsed.current !== null) {
      startedAt.current = Date.now() - pausedElapsed.current;
      pausedElapsed.current = null;
    }
  };

  const tick = useEffectEvent(() => {
    if (pausedElapsed.current !== null) return;
    const left = duration - (Date.now() - startedAt.current);
    if (left > 0) {
      remaining.set(left);
    } else {
      restart();
      onNext();
    }
  });
  const begin = useEffectEvent(() => {
    startedAt.current = Date.now() - (duration - remaining.get());
  });
  useEffect(() => {
    if (isEnabled) {
      begin();
      const interval = setInterval(tick, TICK);
      return () => clearInterval(interval);
    }
  }, [isEnabled]);

  return { remaining, pause, resume, restart };
}
