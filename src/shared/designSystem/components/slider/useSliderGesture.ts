import { useEffect, useState } from 'react';
import type { SlideHandlers } from '#/platform/pointerSlide';
import { hapticPlaySliderMove } from '../../core/haptic/haptic';

/** How long the bubble stays after a lone tap, so that the chosen value can be read. */
const TAP_BUBBLE_DURATION = 700;

/** A touch on the thumb that lasts longer and goes further pushes it. Any other is a tap, and may roll. */
const TAP_DURATION = 250;
const TAP_ROLL = 3;

type Options = {
  disabled: boolean;
  onChange: (value: number) => void;
  /** The value under a finger. */
  valueAt: (x: number, width: number) => number;
  /** The nearest mark, where the slider has any: a tap means that. */
  markAt?: (x: number, width: number) => number;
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
  markAt,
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
      onTap: ({ across, width, x }, duration) => {
        const from = x - across;
        const middleAt = (at: number) => (at / 100) * (width - thumbSize) + thumbSize / 2;
        const isOn = (at: number) => Math.abs(from - middleAt(at)) <= thumbSize / 2;
        const mark = markAt?.(from, width);
        if (!isOn(position)) move((markAt ?? valueAt)(x, width), true);
        else if (duration > TAP_DURATION && Math.abs(across) > TAP_ROLL)
          move(valueOfThumb(middleAt(position) + across, width), true);
        else if (mark !== undefined && isOn(positionOf(mark))) move(mark, true);
      },
    },
    isActive: held !== null,
    position,
  };
}
