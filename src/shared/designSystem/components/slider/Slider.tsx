import { View } from 'react-native';
import { useTranslation } from '#/shared/localization/useTranslation';
import { Styles } from '../../core/style/Styles';
import { useStyles } from '../../core/style/useStyles';
import { AnimationView } from '../animation/AnimationView';
import { SliderBubble } from './SliderBubble';
import { SliderDot } from './SliderDot';
import { SliderTouchArea } from './SliderTouchArea';
import { SliderTrack } from './SliderTrack';
import { sliderPercent, sliderPercentOfTap } from './sliderValues';
import { useSliderGesture } from './useSliderGesture';
import { useSliderThumbStyle } from './useSliderThumbStyle';

export type SliderProps = {
  /** Percent, from 0 to 100. */
  value: number;
  onChange: (value: number) => void;
  disabled?: boolean;
  accessibilityLabel?: string;
  testID?: string;
};

const DRAG_BUTTON_SIZE = 18;
const MARKS = [0, 25, 50, 75, 100];

function positionOf(percent: number): number {
  'worklet';
  return percent;
}

/** Chooses a percentage; a tap jumps to the nearest of its five marks. */
export function Slider({
  accessibilityLabel,
  disabled = false,
  onChange,
  testID,
  value,
}: SliderProps) {
  const { t } = useTranslation();
  const styles = useStyles(sheet);
  const slider = useSliderGesture({
    disabled,
    onChange,
    positionOf,
    value,
    valueAt: sliderPercent,
    valueAtTap: sliderPercentOfTap,
  });
  const thumb = useSliderThumbStyle(slider, DRAG_BUTTON_SIZE);
  const text = `${value}%`;
  return (
    <View style={[styles.slider, disabled && styles.disabled]}>
      <SliderTrack value={slider.position} />
      <View style={styles.marks}>
        {MARKS.map((mark) => (
          <SliderDot key={mark} progress={slider.position} value={mark} />
        ))}
      </View>
      <View style={styles.thumbHolder}>
        <AnimationView style={[styles.thumb, thumb]}>
          <View style={styles.grip} />
        </AnimationView>
      </View>
      {slider.isActive && (
        <View style={styles.bubbleHolder}>
          <AnimationView style={thumb}>
            <SliderBubble style={styles.bubble} text={text} variant="body-xs" />
          </AnimationView>
        </View>
      )}
      <SliderTouchArea
        {...slider}
        accessibilityLabel={accessibilityLabel ?? t('slider.percent')}
        disabled={disabled}
        max={100}
        min={0}
        onStep={(steps) => onChange(Math.min(Math.max(value + steps, 0), 100))}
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
  marks: {
    position: 'absolute',
    right: 0,
    left: 0,
    zIndex: 2,
    flexDirection: 'row',
    justifyContent: 'space-between',
  },
  thumbHolder: { position: 'absolute', right: 0, left: 0, zIndex: 3 },
  thumb: {
    alignItems: 'center',
    justifyContent: 'center',
    width: DRAG_BUTTON_SIZE,
    height: DRAG_BUTTON_SIZE,
    borderRadius: 15,
    backgroundColor: color.link,
  },
  grip: { width: 6, height: 6, borderRadius: 3, backgroundColor: color.accentWhite },
  bubbleHolder: { position: 'absolute', right: 0, bottom: 28, left: 0, zIndex: 3 },
  bubble: { width: 36, height: 18, marginLeft: -9 },
}));
