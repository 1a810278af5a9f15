/*
 * Lets a finger, a key or a screen reader choose a stepped value within a range. The gesture hook
 * works with places on the track, so this component gives it the two conversions between place and
 * value, both based on one range. The position that comes back drives the thumb and the track, so
 * they follow a finger even before the owner passes a new value. Keys bypass the gesture and count
 * steps from the current value.
 */
import { View } from 'react-native';
import { formatNumber } from '#/shared/localization/formatNumber';
import { t } from '#/shared/localization/t';
import { Styles } from '../../core/style/Styles';
import { useStyles } from '../../core/style/useStyles';
import { SingleValueSliderTrack } from './SingleValueSliderTrack';
import { SliderFrame } from './SliderFrame';
import { sliderPosition, sliderRange, sliderStepValue } from './sliderValues';
import { useSliderGesture } from './useSliderGesture';

type SingleValueSliderProps = {
  value: number;
  /**
   * Also runs when a drag ends, even if the value is the same as before, so it has to bear
   * repeats.
   */
  onChange: (value: number) => void;
  minValue: number;
  maxValue: number;
  step: number;
  disabled?: boolean;
  accessibilityLabel?: string;
  testID?: string;
};

/**
 * The gesture, the frame and the thumb's style share this size. If they differed, the thumb would
 * not stand where the gesture reckons it to be.
 */
const DRAG_BUTTON_SIZE = 24;

/** Chooses a value between two ends in fixed steps. */
export function SingleValueSlider({
  accessibilityLabel,
  disabled = false,
  maxValue,
  minValue,
  onChange,
  step,
  testID,
  value,
}: SingleValueSliderProps) {
  const styles = useStyles(sheet);
  const range = sliderRange(minValue, maxValue, step);
  const valueAt = (x: number, width: number) => {
    return sliderStepValue(x, width, range);
  };
  const positionOf = (chosen: number) => {
    return sliderPosition(chosen, range);
  };
  const slider = useSliderGesture({
    disabled,
    onChange,
    positionOf,
    thumbSize: DRAG_BUTTON_SIZE,
    value,
    valueAt,
  });
  // Rounding comes first: 0.2 plus a step of 0.1 is 0.30000000000000004 and becomes 0.3. Then the
  // limits apply: with a range of 0 to 10 in steps of 4, going up from 8 gives 10, not 12. The End
  // key sends Infinity, which ends at maxValue in the same way.
  const changeBySteps = (steps: number) => {
    const next = Number((value + steps * step).toFixed(range.decimals));
    onChange(Math.min(Math.max(next, minValue), maxValue));
  };
  return (
    <SliderFrame
      accessibilityLabel={accessibilityLabel ?? t('slider.value')}
      bubble={{ style: styles.bubble, variant: 'body' }}
      disabled={disabled}
      max={maxValue}
      min={minValue}
      onStep={changeBySteps}
      overhang={4}
      slider={slider}
      testID={testID}
      thumb={
        <View style={styles.thumb}>
          <View style={styles.centre} />
        </View>
      }
      thumbSize={DRAG_BUTTON_SIZE}
      value={value}
      valueText={formatNumber(value)}
    >
      <SingleValueSliderTrack value={slider.position} />
    </SliderFrame>
  );
}

const sheet = Styles.create(({ theme: { color } }) => ({
  thumb: {
    alignItems: 'center',
    justifyContent: 'center',
    width: DRAG_BUTTON_SIZE,
    height: DRAG_BUTTON_SIZE,
    borderRadius: 12,
    backgroundColor: color.linkHover,
  },
  centre: { width: 14, height: 14, borderRadius: 7, backgroundColor: color.bgLayer1 },
  bubble: { width: 50, height: 26, marginLeft: -12.5, marginTop: -3 },
}));
