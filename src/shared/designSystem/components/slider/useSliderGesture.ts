import { useEffect, useRef, useState } from 'react';
import { Gesture } from 'react-native-gesture-handler';
import { runOnJS, type SharedValue, useSharedValue } from 'react-native-reanimated';
import { hapticPlaySliderMove } from '../../core/haptic/haptic';

/** How long the bubble stays after a lone tap, so that the chosen value can be read. */
const TAP_BUBBLE_DURATION = 700;

type Options = {
  disabled: boolean;
  onChange: (value: number) => void;
  /** The value under a finger; both run on the UI thread. */
  valueAt: (x: number, width: number) => number;
  valueAtTap: (x: number, width: number) => number;
  positionOf: (value: number) => number;
  value: number;
};

export type SliderGesture = {
  gesture: ReturnType<typeof Gesture.Race>;
  /** Whether the bubble with the value shows. */
  isActive: boolean;
  onWidth: (width: number) => void;
  /** Percent of the track, on the UI thread. */
  position: SharedValue<number>;
  width: SharedValue<number>;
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
  const width = useSharedValue(0);
  const position = useSharedValue(positionOf(value));
  const [isActive, setIsActive] = useState(false);
  const hiding = useRef<ReturnType<typeof setTimeout>>(undefined);

  // A value from the owner moves the thumb, unless a finger holds it.
  const ownPosition = positionOf(value);
  useEffect(() => {
    if (!isActive) position.set(ownPosition);
  }, [isActive, ownPosition, position]);
  useEffect(() => () => clearTimeout(hiding.current), []);

  const report = (next: number, didMove: boolean) => {
    clearTimeout(hiding.current);
    setIsActive(true);
    if (didMove) hapticPlaySliderMove();
    onChange(next);
  };
  const end = (delay: number) => {
    hiding.current = setTimeout(() => setIsActive(false), delay);
  };
  const move = (next: number) => {
    'worklet';
    const nextPosition = positionOf(next);
    runOnJS(report)(next, nextPosition !== position.get());
    position.set(nextPosition);
  };

  const drag = Gesture.Pan()
    .enabled(!disabled)
    .activeOffsetX([-4, 4])
    .failOffsetY([-12, 12])
    .onUpdate(({ x }) => {
      if (width.get()) move(valueAt(x, width.get()));
    })
    .onEnd(() => runOnJS(end)(0));
  const tap = Gesture.Tap()
    .enabled(!disabled)
    .onEnd(({ x }) => {
      if (width.get()) {
        move(valueAtTap(x, width.get()));
        runOnJS(end)(TAP_BUBBLE_DURATION);
      }
    });
  return {
    gesture: Gesture.Race(drag, tap),
    isActive: isActive && !disabled,
    onWidth: (next) => width.set(next),
    position,
    width,
  };
}
