import { useEffect, useState } from 'react';
import type { DrawnPicture } from '#/platform/drawnPicture';
import { type Live, liveMake } from '#/shared/other/core/live';
import { type HighlightsPicture, highlightsPictureLoad } from '../../../art/pictures';
import { useHighlightsFrames } from '../highlightsContexts';

type Frame = { image: DrawnPicture; free: () => void };

/** Paints one frame of an animation and hands it over later. Returns the way to prevent it. */
type FrameLoad = (frame: number, onLoad: (image: DrawnPicture) => void) => () => void;

/**
 * Fades endlessly from each frame of an animation to the next. One frame is painted ahead; when it is
 * late, the picture stands. It owns its frames and frees each as soon as it is over.
 */
export function highlightsImageLoopMake(
  { count, duration }: { count: number; duration: number },
  load: FrameLoad,
) {
  const from = liveMake<DrawnPicture | undefined>(undefined);
  const to = liveMake<DrawnPicture | undefined>(undefined);
  const progress = liveMake(0);
  let shown: Frame[] = [];
  let ahead: Frame | undefined;
  let prevent = () => {};
  let number = 0;
  let elapsed = 0;

  const loadAhead = () => {
    const free = load(number, (image) => {
      ahead = { image, free };
    });
    prevent = free;
    number = (number + 1) % count;
  };
  const take = () => {
    if (!ahead) return;
    shown.push(ahead);
    ahead = undefined;
    prevent = () => {};
    loadAhead();
  };
  const show = () => {
    from.set(shown[0]?.image);
    to.set(shown[1]?.image);
  };
  loadAhead();

  return {
    from,
    to,
    /** How far `to` has come in. */
    progress,
    step: (sincePrevious: number | undefined, isPaused = false) => {
      if (shown.length < 2) {
        take();
        show();
        return;
      }
      if (isPaused || sincePrevious === undefined) return;
      elapsed += sincePrevious;
      if (elapsed >= duration) {
        if (ahead) {
          const [over] = shown.splice(0, 1);
          take();
          show();
          over?.free();
          elapsed %= duration;
        } else {
          elapsed = duration;
        }
      }
      progress.set(elapsed / duration);
    },
    close: () => {
      prevent();
      const frames = shown;
      shown = [];
      show();
      for (const { free } of frames) free();
    },
  };
}

type Loop = {
  from: Live<DrawnPicture | undefined>;
  to: Live<DrawnPicture | undefined>;
  progress: Live<number>;
};

/** Plays an animated picture while its slide is shown. */
export function useHighlightsImageLoop(picture: HighlightsPicture, isPaused: boolean): Loop {
  const [loop, setLoop] = useState<ReturnType<typeof highlightsImageLoopMake>>();
  useEffect(() => {
    const own = highlightsImageLoopMake(
      picture.frames ?? { count: 1, duration: 1000 },
      (frame, onLoad) => highlightsPictureLoad(picture, { frame }, onLoad),
    );
    setLoop(own);
    return own.close;
  }, [picture]);
  useHighlightsFrames((sincePrevious) => loop?.step(sincePrevious, isPaused), Boolean(loop));
  return loop ?? EMPTY;
}

const EMPTY: Loop = { from: liveMake(undefined), to: liveMake(undefined), progress: liveMake(0) };
