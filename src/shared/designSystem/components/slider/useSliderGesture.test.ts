/*
 * Checks which value, if any, a short touch on a slider gives, by where it began, how far it went
 * and how long it took.
 */
import { renderHook } from '@testing-library/react';
import { sliderPercent, sliderPercentOfTap } from './sliderValues';
import { useSliderGesture } from './useSliderGesture';

// The thumb's middle travels 318 - 18 = 300 points, so a percent is 3 points and 62 stands at 62 *
// 3 + 9 = 195. Pushed by 7 points it stands at 202, which is 64.3 and gives 64.
test.each([
  ['pushes the thumb by a hair', { value: 62, from: 195, across: 7, duration: 400 }, [64]],
  ['pushes the thumb off a mark', { value: 50, from: 159, across: 7, duration: 400 }, [52]],
  ['only rests on the thumb', { value: 62, from: 195, across: 3, duration: 400 }, []],
  ['taps the thumb and rolls', { value: 62, from: 195, across: 7, duration: 100 }, []],
  ['taps a mark beneath the thumb', { value: 53, from: 162, across: 8, duration: 100 }, [50]],
  ['taps beside the thumb and rolls', { value: 62, from: 210, across: 7, duration: 100 }, [75]],
])('a finger that %s', (_, { value, from, across, duration }, expected) => {
  const onChange = jest.fn();
  const { result } = renderHook(() =>
    useSliderGesture({
      disabled: false,
      markAt: sliderPercentOfTap,
      onChange,
      positionOf: (position) => position,
      thumbSize: 18,
      value,
      valueAt: sliderPercent,
    }),
  );
  // The handler gets the place where the finger ends, and finds the start by taking off the
  // distance across.
  result.current.gesture.onTap?.({ x: from + across, y: 0, width: 318, across }, duration);
  expect(onChange.mock.calls.flat()).toEqual(expected);
});
