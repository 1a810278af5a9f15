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
  /** What the middle of the thumb stands for at this place: the thumb itself never leaves the track. */
  const valueOfThumb = (middle: number, width: number) =>
    valueAt(((middle - thumbSize / 2) * width) / (width - thumbSize), width);
  return {
    gesture: {
      onMove: ({ x, width }) => move(valueOfThumb(x, width), false),
      onEnd: ({ x, width }) => {
        setHeld(null);
        onChange(valueOfThumb(x, width));
      },
      onTap: ({ across, width, x }) => {
        const middle = (position / 100) * (width - thumbSize) + thumbSize / 2;
        const isOnThumb = Math.abs(x - across - middle) <= thumbSize / 2;
        if (!isOnThumb) move(valueAtTap(x, width), true);
        else if (Math.abs(across) > THUMB_ROLL) move(valueOfThumb(middle + across, width), true);
      },
    },
    isActive: held !== null,
    position,
  };
}
