import { useEffect, useState } from 'react';
import type { SlideHandlers } from '#/platform/pointerSlide';
import { hapticPlaySliderMove } from '../../core/haptic/haptic';

/** How long the bubble stays after a lone tap, so that the chosen value can be read. */
const TAP_BUBBLE_DURATION = 700;

/** Points that a finger rolls when it only touches the thumb. */
const THUMB_ROLL = 3;

type Options = {
  disabled: boolean;
  onChange: (value: number) => void;
  /** The value under a finger. */
  valueAt: (x: number, width: number) => number;
  valueAtTap: (x: number, width: number) => number;
  positionOf: (value: number) => number;
  thumbSize: number;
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
  thumbSize,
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
      onTap: ({ across, width, x }) => {
        const way = width - thumbSize;
        const share = position / 100;
        const isOnThumb = Math.abs(x - across - share * way - thumbSize / 2) <= thumbSize / 2;
        if (!isOnThumb) move(valueAtTap(x, width), true);
        else if (Math.abs(across) > THUMB_ROLL) {
          move(valueAt((share + across / way) * width, width), true);
        }
      },
    },
    isActive: held !== null,
    position,
  };
}
