import { View } from 'react-native';
import { formatNumber } from '#/shared/localization/formatNumber';
import { useTranslation } from '#/shared/localization/useTranslation';
import { Styles } from '../../core/style/Styles';
import { useStyles } from '../../core/style/useStyles';
import { AnimationView } from '../animation/AnimationView';
import { SingleValueSliderTrack } from './SingleValueSliderTrack';
import { SliderBubble } from './SliderBubble';
import { SliderTouchArea } from './SliderTouchArea';
import { sliderPosition, sliderRange, sliderStepValue } from './sliderValues';
import { useSliderGesture } from './useSliderGesture';
import { useSliderThumbStyle } from './useSliderThumbStyle';

export type SingleValueSliderProps = {
  value: number;
  onChange: (value: number) => void;
  minValue: number;
  maxValue: number;
  step: number;
  disabled?: boolean;
  accessibilityLabel?: string;
  testID?: string;
};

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
  const { t } = useTranslation();
  const styles = useStyles(sheet);
  const range = sliderRange(minValue, maxValue, step);
  const valueAt = (x: number, width: number) => {
    'worklet';
    return sliderStepValue(x, width, range);
  };
  const positionOf = (chosen: number) => {
    'worklet';
    return sliderPosition(chosen, range);
  };
  const slider = useSliderGesture({
    disabled,
    onChange,
    positionOf,
    value,
    valueAt,
    valueAtTap: valueAt,
  });
  const thumb = useSliderThumbStyle(slider, DRAG_BUTTON_SIZE);
  const text = formatNumber(value);
  const changeBySteps = (steps: number) => {
    const next = Number((value + steps * step).toFixed(range.decimals));
    onChange(Math.min(Math.max(next, minValue), maxValue));
  };
  return (
    <View style={[styles.slider, disabled && styles.disabled]}>
      <SingleValueSliderTrack value={slider.position} />
      <View style={styles.thumbHolder}>
        <AnimationView style={[styles.thumb, thumb]}>
          <View style={styles.centre} />
        </AnimationView>
      </View>
      {slider.isActive && (
        <View style={styles.bubbleHolder}>
          <AnimationView style={thumb}>
            <SliderBubble style={styles.bubble} text={text} variant="body" />
          </AnimationView>
        </View>
      )}
      <SliderTouchArea
        {...slider}
        accessibilityLabel={accessibilityLabel ?? t('slider.value')}
        disabled={disabled}
        max={maxValue}
        min={minValue}
        onStep={changeBySteps}
        testID={testID}
        value={value}
        valueText={text}
      />
    </View>
  );
}

const sheet = Styles.create(({ theme: { color } }) => ({
  slider: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    height: 24,
    paddingStart: 4,
  },
  disabled: { opacity: 0.4 },
  thumbHolder: { position: 'absolute', right: -4, left: -4, zIndex: 3 },
  thumb: {
    alignItems: 'center',
    justifyContent: 'center',
    width: DRAG_BUTTON_SIZE,
    height: DRAG_BUTTON_SIZE,
    borderRadius: 12,
    backgroundColor: color.linkHover,
  },
  centre: { width: 14, height: 14, borderRadius: 7, backgroundColor: color.bgLayer1 },
  bubbleHolder: { position: 'absolute', right: -4, bottom: 28, left: -4, zIndex: 3 },
  bubble: { width: 50, height: 26, marginLeft: -12.5, marginTop: -3 },
}));
