import { useEffect, useState } from 'react';
import type { SlideHandlers } from '#/platform/pointerSlide';
import { hapticPlaySliderMove } from '../../core/haptic/haptic';

/** How long the bubble stays after a lone tap, so that the chosen value can be read. */
const TAP_BUBBLE_DURATION = 700;

type Options = {
  disabled: boolean;
  onChange: (value: number) => void;
  /** The value under a finger. */
  valueAt: (x: number, width: number) => number;
  valueAtTap: (x: number, width: number) => number;
  positionOf: (value: number) => number;
  value: number;
};

export type SliderGesture = {
  gesture: SlideHandlers;
  /** Whether the bubble with the value shows. */
  isActive: boolean;
  /** Percent of the track. */
  position: number;
};

/** One finger that drags or taps a slider. */
export function useSliderGesture({
  disabled,
  onChange,
  positionOf,
  value,
  valueAt,
  valueAtTap,
}: Options): SliderGesture {
  const [held, setHeld] = useState<{ position: number; isTap: boolean } | null>(null);
  if (disabled && held) setHeld(null);
  // A value from the owner moves the thumb, unless a finger holds it.
  const position = held?.position ?? positionOf(value);

  useEffect(() => {
    if (!held?.isTap) return;
    const timer = setTimeout(() => setHeld(null), TAP_BUBBLE_DURATION);
    return () => clearTimeout(timer);
  }, [held]);

  const move = (next: number, isTap: boolean) => {
    const nextPosition = positionOf(next);
    if (nextPosition !== position) hapticPlaySliderMove();
    if (nextPosition !== held?.position || isTap || held.isTap) {
      setHeld({ position: nextPosition, isTap });
      onChange(next);
    }
  };
  return {
    gesture: {
      onMove: ({ x, width }) => move(valueAt(x, width), false),
      onEnd: ({ x, width }) => {
        setHeld(null);
        onChange(valueAt(x, width));
      },
      onTap: ({ x, width }) => move(valueAtTap(x, width), true),
    },
    isActive: held !== null,
    position,
  };
}
