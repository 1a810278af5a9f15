/*
 * Draws a slider with a stop and a label for each value, and reports the value on which a gesture
 * or a step ends. The owner holds the chosen value; the only state here is the position of a
 * finger during a drag. That position, or else the stop of the owner's value, places the button,
 * fills the track and colours the dots. SliderTouchArea takes the input, and the functions from
 * sliderStops turn positions into stops and back.
 */
import { useState } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import type { SlideHandlers, SlidePoint } from '#/platform/pointerSlide';
import { hapticPlaySliderMove, Styles, Text, useStyles } from '#/shared/designSystem';
import { SliderDot } from '#/shared/designSystem/components/slider/SliderDot';
import { sliderThumbPlace } from '#/shared/designSystem/components/slider/SliderFrame';
import { SliderTouchArea } from '#/shared/designSystem/components/slider/SliderTouchArea';
import { SliderTrack } from '#/shared/designSystem/components/slider/SliderTrack';
import { sliderPercent } from '#/shared/designSystem/components/slider/sliderValues';
import { t } from '#/shared/localization/t';
import { sliderStopNearest, sliderStopPosition } from './sliderStops';

/**
 * The values serve as React keys and are looked up by their text, so each may occur only once.
 */
type LeverageSliderProps = {
  /** In the order in which they are shown. */
  values: readonly string[];
  /**
   * A missing value, or one that isn't in the list, puts the button on the first stop.
   */
  value: string | undefined;
  /** Called once a tap, a drag or a key has come to rest on a value. */
  onChange?: (value: string) => void;
  /** Follows each value, such as "x". */
  suffix?: string;
  accessibilityLabel?: string;
  style?: StyleProp<ViewStyle>;
};

const BUTTON_SIZE = 24;
/**
 * Room kept below the row for the labels, which are positioned absolutely and so add no height
 * themselves. They begin 4 below the row, which leaves 18 of the 22 for the text.
 */
const LABEL_HEIGHT = 22;

/** Chooses one of a few values: the button follows the finger and then snaps to the nearest. */
export function LeverageSlider({
  accessibilityLabel,
  onChange,
  style,
  suffix = '',
  value,
  values,
}: LeverageSliderProps) {
  const styles = useStyles(sheet);
  const count = values.length;
  // With one value or none there is nothing to choose, so input is turned off.
  const isFixed = count < 2;
  const index = Math.max(0, values.indexOf(value ?? ''));
  // In percent of the track, and null when no finger holds the button. Zero is a real position,
  // hence the `??` below.
  const [held, setHeld] = useState<number | null>(null);
  // A value from the owner moves the button, unless a finger holds it.
  const position = held ?? sliderStopPosition(index, count);
  const place = sliderThumbPlace(position, BUTTON_SIZE);

  // An index outside the list is ignored. With an empty list a step would ask for index -1, which
  // finds no text and calls nothing.
  const choose = (chosen: number) => {
    const text = values[chosen];
    if (text !== undefined) onChange?.(text);
  };
  const settle = ({ width, x }: SlidePoint) => {
    // Lets go of the button, which then stands wherever the owner's value puts it. If the owner
    // doesn't take the new value, the button goes back to its old stop.
    setHeld(null);
    hapticPlaySliderMove();
    choose(sliderStopNearest(sliderPercent(x, width), count));
  };
  const gesture: SlideHandlers = {
    onMove: ({ x, width }) => {
      const at = sliderPercent(x, width);
      // Vibrates only when the nearest stop changes. Of 5 stops, 60 % is nearest to number 2 and
      // 65 % to number 3, so that move is felt, while one from 60 to 62 isn't.
      if (sliderStopNearest(at, count) !== sliderStopNearest(position, count))
        hapticPlaySliderMove();
      // The raw position is kept, not the stop, so the button moves smoothly. onChange waits for
      // the end of the drag.
      setHeld(at);
    },
    onEnd: settle,
    onTap: settle,
  };

  // Assistive technology gets the index as the slider's value and the label as its text. Steps are
  // counted from the owner's value and clamped to the ends: 3 steps up from number 3 of 5 stops
  // end at number 4.
  return (
    <View style={[styles.slider, style]}>
      <View style={styles.row}>
        <SliderTrack style={styles.track} value={position} />
        {values.map((each, at) => (
          <View aria-hidden key={each} style={styles.stop}>
            <SliderDot progress={position} value={sliderStopPosition(at, count)} />
            <SliderValue suffix={suffix} value={each} />
          </View>
        ))}
        <View style={[styles.button, place]}>
          <View style={styles.centre} />
        </View>
      </View>
      <SliderTouchArea
        accessibilityLabel={accessibilityLabel ?? t('slider.value')}
        disabled={isFixed}
        gesture={gesture}
        max={Math.max(0, count - 1)}
        min={0}
        onStep={(steps) => choose(Math.min(Math.max(index + steps, 0), count - 1))}
        testID="LeverageSlider"
        value={index}
        valueText={`${values[index] ?? ''}${suffix}`}
      />
    </View>
  );
}

/** The label under a stop. */
function SliderValue({ suffix = '', value }: { suffix?: string; value: string }) {
  const styles = useStyles(sheet);
  return (
    <Text
      numberOfLines={1}
      style={styles.label}
      testID={`LeverageSliderValue-${value}`}
      variant="body-s"
    >
      {`${value}${suffix}`}
    </Text>
  );
}

/**
 * Each stop is as wide as the button, so with the row's space-between the first and last stop
 * centres lie half a button from the edges, where the track begins and ends.
 */
const sheet = Styles.create(({ theme: { color } }) => ({
  slider: { paddingBottom: LABEL_HEIGHT },
  row: {
    alignItems: 'center',
    flexDirection: 'row',
    height: BUTTON_SIZE,
    justifyContent: 'space-between',
  },
  // From the middle of the first stop to that of the last.
  track: { left: BUTTON_SIZE / 2, right: BUTTON_SIZE / 2 },
  stop: { alignItems: 'center', height: BUTTON_SIZE, justifyContent: 'center', width: BUTTON_SIZE },
  label: { maxWidth: 48, position: 'absolute', top: BUTTON_SIZE + 4 },
  button: {
    alignItems: 'center',
    backgroundColor: color.linkHover,
    borderRadius: BUTTON_SIZE / 2,
    height: BUTTON_SIZE,
    justifyContent: 'center',
    position: 'absolute',
    width: BUTTON_SIZE,
  },
  centre: { backgroundColor: color.bgLayer1, borderRadius: 7, height: 14, width: 14 },
}));
