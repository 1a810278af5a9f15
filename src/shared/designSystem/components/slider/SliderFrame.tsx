import type { ReactNode } from 'react';
import { View, type ViewStyle } from 'react-native';
import { Styles } from '../../core/style/Styles';
import { SliderBubble, type SliderBubbleProps } from './SliderBubble';
import { SliderTouchArea, type SliderTouchAreaProps } from './SliderTouchArea';
import type { SliderGesture } from './useSliderGesture';

type Props = Omit<SliderTouchAreaProps, keyof SliderGesture> & {
  bubble: Omit<SliderBubbleProps, 'text'>;
  /** The track and what lies on it. */
  children: ReactNode;
  /** How far the thumb may stand out at both ends. */
  overhang?: number;
  slider: SliderGesture;
  thumb: ReactNode;
  thumbSize: number;
};

/** Keeps a thumb inside the track at both of its ends. */
export function sliderThumbPlace(position: number, thumbSize: number): ViewStyle {
  return { left: `${position}%`, transform: [{ translateX: (-position * thumbSize) / 100 }] };
}

/** What all sliders have: a track with a thumb on it, and the value above while a finger is down. */
export function SliderFrame({
  bubble,
  children,
  overhang = 0,
  slider,
  thumb,
  thumbSize,
  ...touch
}: Props) {
  const { isActive, position } = slider;
  const place = sliderThumbPlace(position, thumbSize);
  const holder: ViewStyle = { position: 'absolute', right: -overhang, left: -overhang, zIndex: 3 };
  return (
    <View style={[styles.slider, touch.disabled && styles.disabled]}>
      {children}
      <View style={holder}>
        <View style={[{ width: thumbSize }, place]}>{thumb}</View>
      </View>
      {isActive && (
        <View style={[holder, styles.bubbleHolder]}>
          <View style={place}>
            <SliderBubble {...bubble} text={touch.valueText} />
          </View>
        </View>
      )}
      <SliderTouchArea {...touch} gesture={slider.gesture} />
    </View>
  );
}

const styles = Styles.create({
  slider: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    height: 24,
    paddingStart: 4,
  },
  disabled: { opacity: 0.4 },
  bubbleHolder: { bottom: 28 },
});
