import { useEffect, useRef, useState } from 'react';
import { framesRun } from '#/platform/frames';
import { type Live, liveMake } from '#/shared/other/core/live';

const COVER_MS = 520;
const FILL_MS = 420;
const LEAVE_MS = 560;

const ease = (share: number) => (share < 0.5 ? 4 * share ** 3 : 1 - (2 - 2 * share) ** 3 / 2);

type HighlightsWipeController = {
  /** The shares of the sweep between which the band lies. */
  start: Live<number>;
  end: Live<number>;
  isBusy: () => boolean;
  /** Sweeps the band over everything, then asks for the slide that it hides. */
  cover: (done: () => void) => void;
  /** The same for a slide that is uncovered afterwards. */
  fill: (done: () => void) => void;
  /** For the moment in which the new slide stands beneath the band. */
  slideStands: () => void;
};

export function useHighlightsWipe(): HighlightsWipeController {
  const [start] = useState(() => liveMake(0));
  const [end] = useState(() => liveMake(0));
  const state = useRef<{ after?: 'clear' | 'leave'; stop?: () => void }>({});

  const clear = () => {
    start.set(0);
    end.set(0);
    state.current = {};
  };
  const sweep = (live: typeof start, duration: number, done: () => void) => {
    let elapsed = 0;
    const stop = framesRun((sincePrevious = 0) => {
      elapsed += sincePrevious;
      live.set(ease(Math.min(1, elapsed / duration)));
      if (elapsed < duration) return;
      stop();
      done();
    });
    state.current.stop = stop;
  };
  const begin = (after: 'clear' | 'leave', duration: number, done: () => void) => {
    state.current = { after };
    sweep(end, duration, done);
  };

  useEffect(() => () => state.current.stop?.(), []);

  return {
    start,
    end,
    isBusy: () => state.current.after !== undefined,
    cover: (done) => begin('clear', COVER_MS, done),
    fill: (done) => begin('leave', FILL_MS, done),
    slideStands: () => {
      if (state.current.after === 'clear') clear();
      else if (state.current.after === 'leave') sweep(start, LEAVE_MS, clear);
    },
  };
}
