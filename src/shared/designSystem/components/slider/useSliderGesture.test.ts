import { renderHook } from '@testing-library/react';
import { sliderPercent, sliderPercentOfTap } from './sliderValues';
import { useSliderGesture } from './useSliderGesture';

test.each([
  ['on the thumb, and moves it by a hair', 195, 7, [64]],
  ['on the thumb, and only rolls', 195, 3, []],
  ['beside the thumb, and rolls', 210, 7, [75]],
])('a touch %s', (_, from, across, expected) => {
  const onChange = jest.fn();
  const { result } = renderHook(() =>
    useSliderGesture({
      disabled: false,
      onChange,
      positionOf: (value) => value,
      thumbSize: 18,
      value: 62,
      valueAt: sliderPercent,
      valueAtTap: sliderPercentOfTap,
    }),
  );
  result.current.gesture.onTap?.({ x: from + across, y: 0, width: 318, across });
  expect(onChange.mock.calls.flat()).toEqual(expected);
});
