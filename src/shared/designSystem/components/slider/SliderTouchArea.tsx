/*
 * Lays an invisible area over a slider that takes all its input. Touches go to the gesture through
 * useSlide, and keys become a number of steps for onStep. The ARIA values tell a screen reader
 * what the slider stands at.
 */
import { View } from 'react-native';
import { Styles } from '../../core/style/Styles';
import { useSlide } from '../hooks/useSlide';
import type { SliderGesture } from './useSliderGesture';

export type SliderTouchAreaProps = Pick<SliderGesture, 'gesture'> & {
  accessibilityLabel?: string;
  disabled: boolean;
  max: number;
  min: number;
  /** Moves by whole steps, for keys and screen readers. */
  onStep: (steps: number) => void;
  testID?: string;
  value: number;
  valueText: string;
};

/**
 * Home and End are endless steps, so onStep has to limit its result to the range.
 */
const KEYS: Record<string, number> = {
  ArrowLeft: -1,
  ArrowDown: -1,
  ArrowRight: 1,
  ArrowUp: 1,
  End: Infinity,
  Home: -Infinity,
  PageDown: -10,
  PageUp: 10,
};

/** What a finger, a key or a screen reader meets of a slider: higher than the slider is drawn. */
export function SliderTouchArea({
  disabled,
  gesture,
  max,
  min,
  onStep,
  value,
  valueText,
  ...props
}: SliderTouchAreaProps) {
  const area = useSlide(gesture, { disabled });
  const keyProps = {
    onKeyDown: (event: { key: string; preventDefault: () => void }) => {
      // Other keys give undefined and keep their default action, so Tab still leaves the slider.
      const steps = KEYS[event.key];
      if (steps && !disabled) {
        event.preventDefault();
        onStep(steps);
      }
    },
    tabIndex: disabled ? -1 : 0,
  } as object;
  return (
    <View
      aria-disabled={disabled}
      aria-valuemax={max}
      aria-valuemin={min}
      aria-valuenow={value}
      aria-valuetext={valueText}
      ref={area}
      role="slider"
      {...keyProps}
      {...props}
      style={styles.area}
    />
  );
}

/**
 * In a frame 24 points high this makes 44 to touch. The zIndex puts it above the thumb's 3, so the
 * thumb doesn't catch the finger.
 */
const styles = Styles.create({
  area: { position: 'absolute', top: -10, right: 0, bottom: -10, left: 0, zIndex: 4 },
});
