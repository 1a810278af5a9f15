import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { framesRun } from '#/platform/frames';
import { type Live, liveMake } from '#/shared/other/core/live';

type HighlightsTimer = {
  /** How much of the slide's time has passed; 1 is its end. */
  share: Live<number>;
  restart: () => void;
};

/** The one clock of the slides. While it rests it keeps its place; at the end of a time it rests too. */
export function useHighlightsTimer(isRunning: boolean, duration: number): HighlightsTimer {
  const [share] = useState(() => liveMake(0));
  const elapsed = useRef(0);
  const pass = useEffectEvent((milliseconds: number) => {
    if (elapsed.current >= duration) return;
    elapsed.current += milliseconds;
    share.set(Math.min(1, elapsed.current / duration));
  });
  useEffect(
    () => (isRunning ? framesRun((sincePrevious = 0) => pass(sincePrevious)) : undefined),
    [isRunning],
  );
  const restart = () => {
    elapsed.current = 0;
    share.set(0);
  };
  return { restart, share };
}
