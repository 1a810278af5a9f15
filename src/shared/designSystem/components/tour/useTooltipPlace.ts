import { useEffect, useEffectEvent, useState } from 'react';
import { scrollToElement } from '#/platform/scrollToElement';
import type { TooltipRect, TooltipStep } from './tooltipTypes';

type TooltipPlace = { step: TooltipStep; rect: TooltipRect };

/** How often the step's view is looked for: it may scroll, grow or move with the keyboard. */
const MEASURE_INTERVAL = 100;
/** How many times it may have moved on until it is explained where it is at that moment. */
const MOVES_MAX = 10;
/** How many times it may be missing, as while a screen is laid out anew for a phone that was turned. */
const MISSES_MAX = 5;

function rectIsSame(a: TooltipRect | undefined, b: TooltipRect): boolean {
  return a?.x === b.x && a.y === b.y && a.width === b.width && a.height === b.height;
}

/**
 * The step and where its view stands, once the view has come to rest; until then the step before
 * it. A view that isn't in sight is brought there, also when it leaves later. `onGone` hears that it
 * is no longer there, which ends the search.
 */
export function useTooltipPlace(step: TooltipStep, onGone: () => void): TooltipPlace | undefined {
  const [place, setPlace] = useState<TooltipPlace>();

  const rest = useEffectEvent((rect: TooltipRect) => {
    if (place?.step !== step || !rectIsSame(place.rect, rect)) setPlace({ step, rect });
  });
  const gone = useEffectEvent(onGone);

  useEffect(() => {
    let isWatching = true;
    let last: TooltipRect | undefined;
    let moves = 0;
    let misses = 0;
    const measure = async () => {
      const rect = await step.measure();
      if (!isWatching) return;
      misses = rect ? 0 : misses + 1;
      if (!rect) {
        if (misses <= MISSES_MAX) return;
        stop();
        gone();
        return;
      }
      const isResting = rectIsSame(last, rect) && !scrollToElement(step.wrapperRef.current);
      moves = isResting ? 0 : moves + 1;
      if (isResting || moves > MOVES_MAX) rest(rect);
      last = rect;
    };
    const interval = setInterval(measure, MEASURE_INTERVAL);
    const stop = () => {
      isWatching = false;
      clearInterval(interval);
    };
    void measure();
    return stop;
  }, [step]);

  return place;
}
