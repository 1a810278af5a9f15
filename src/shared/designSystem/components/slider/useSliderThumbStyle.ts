import { useAnimatedStyle } from 'react-native-reanimated';
import type { SliderGesture } from './useSliderGesture';

/** Puts a thumb, or the bubble above it, where the position is; the ends stay inside the slider. */
export function useSliderThumbStyle(
  { position, width }: Pick<SliderGesture, 'position' | 'width'>,
  buttonSize: number,
) {
  return useAnimatedStyle(() => {
    const whole = width.get();
    return { left: `${whole ? (position.get() * (whole - buttonSize)) / whole : 0}%` };
  });
}
