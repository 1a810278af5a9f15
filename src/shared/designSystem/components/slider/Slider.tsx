/*
 * Lets a finger, a key or a screen reader choose a percentage. Dragging gives whole percents,
 * while a tap beside the thumb goes to a mark, because this slider hands the gesture hook a
 * function for marks too. The position from that hook fills the track, colours the marks and
 * places the thumb, so all three move together.
 */
import { View } from 'react-native';
import { t } from '#/shared/localization/t';
import { Styles } from '../../core/style/Styles';
import { useStyles } from '../../core/style/useStyles';
import { SliderDot } from './SliderDot';
import { SliderFrame } from './SliderFrame';
import { SliderTrack } from './SliderTrack';
import { sliderPercent, sliderPercentOfTap } from './sliderValues';
import { useSliderGesture } from './useSliderGesture';

export type SliderProps = {
  /** Percent, from 0 to 100. */
  value: number;
  /**
   * Also runs when a drag ends, even if the percentage is the same as before.
   */
  onChange: (value: number) => void;
  disabled?: boolean;
  accessibilityLabel?: string;
  testID?: string;
};

const DRAG_BUTTON_SIZE = 18;
/**
 * Has to agree with sliderPercentOfTap, which rounds to multiples of 25: a mark drawn elsewhere
 * could not be reached by a tap.
 */
const MARKS = [0, 25, 50, 75, 100];

/**
 * The value is a percentage already, so it is its own place on the track.
 */
function positionOf(percent: number): number {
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
  const styles = useStyles(sheet);
  const slider = useSliderGesture({
    disabled,
    onChange,
    positionOf,
    thumbSize: DRAG_BUTTON_SIZE,
    value,
    valueAt: sliderPercent,
    markAt: sliderPercentOfTap,
  });
  // A step is one percent, held between the ends: Page Up at 95 asks for 105 and gives 100, and
  // Home asks for -Infinity and gives 0.
  return (
    <SliderFrame
      accessibilityLabel={accessibilityLabel ?? t('slider.percent')}
      bubble={{ style: styles.bubble, variant: 'body-xs' }}
      disabled={disabled}
      max={100}
      min={0}
      onStep={(steps) => onChange(Math.min(Math.max(value + steps, 0), 100))}
      slider={slider}
      testID={testID}
      thumb={
        <View style={styles.thumb}>
          <View style={styles.grip} />
        </View>
      }
      thumbSize={DRAG_BUTTON_SIZE}
      value={value}
      valueText={`${value}%`}
    >
      <SliderTrack value={slider.position} />
      <View style={styles.marks}>
        {MARKS.map((mark) => (
          <SliderDot key={mark} progress={slider.position} value={mark} />
        ))}
      </View>
    </SliderFrame>
  );
}

/**
 * The marks lie above the track, which has no zIndex, and below the thumb, whose holder has 3.
 * Spreading five of them with equal gaps puts them at quarters without a place for each.
 */
const sheet = Styles.create(({ theme: { color } }) => ({
  marks: {
    position: 'absolute',
    right: 0,
    left: 0,
    zIndex: 2,
    flexDirection: 'row',
    justifyContent: 'space-between',
  },
  thumb: {
    alignItems: 'center',
    justifyContent: 'center',
    width: DRAG_BUTTON_SIZE,
    height: DRAG_BUTTON_SIZE,
    borderRadius: 15,
    backgroundColor: color.link,
  },
  grip: { width: 6, height: 6, borderRadius: 3, backgroundColor: color.accentWhite },
  bubble: { width: 36, height: 18, marginLeft: -9 },
}));
