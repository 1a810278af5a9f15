import type { ReactNode } from 'react';
import { View, type ViewStyle } from 'react-native';
import { useAnimatedStyle } from 'react-native-reanimated';
import { Styles } from '../../core/style/Styles';
import { AnimationView } from '../animation/AnimationView';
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
  const { isActive, position, width } = slider;
  const place = useAnimatedStyle(() => {
    const whole = width.get();
    return { left: `${whole ? (position.get() * (whole - thumbSize)) / whole : 0}%` };
  });
  const holder: ViewStyle = { position: 'absolute', right: -overhang, left: -overhang, zIndex: 3 };
  return (
    <View style={[styles.slider, touch.disabled && styles.disabled]}>
      {children}
      <View style={holder}>
        <AnimationView style={[{ width: thumbSize }, place]}>{thumb}</AnimationView>
      </View>
      {isActive && (
        <View style={[holder, styles.bubbleHolder]}>
          <AnimationView style={place}>
            <SliderBubble {...bubble} text={touch.valueText} />
          </AnimationView>
        </View>
      )}
      <SliderTouchArea {...touch} gesture={slider.gesture} onWidth={slider.onWidth} />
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
