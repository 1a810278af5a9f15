import { useEffect } from 'react';
import { View } from 'react-native';
import { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { Styles } from '../../core/style/Styles';
import { useStyles } from '../../core/style/useStyles';
import { colorWithOpacity } from '../../core/theme/color';
import { AnimationView } from '../animation/AnimationView';
import { BaseLoader } from '../loader/BaseLoader';
import type { BinaryControlSize } from './binaryControlSize';
import { toggleKnobOffset, toggleSizes } from './toggleSize';

type Props = {
  isDisabled: boolean;
  isLoading: boolean;
  isPressed: boolean;
  size: BinaryControlSize;
  value: boolean;
};

/** The track of a toggle with its knob. */
export function ToggleBody({ isDisabled, isLoading, isPressed, size, value }: Props) {
  const styles = useStyles(sheet);
  const { width, height, radius, padding, knob, knobRadius } = toggleSizes[size];
  const target = toggleKnobOffset(size, value);
  const offset = useSharedValue(target);
  useEffect(() => {
    offset.set(withTiming(target, { duration: 100 }));
  }, [offset, target]);
  const knobMotion = useAnimatedStyle(() => ({ transform: [{ translateX: offset.get() }] }));
  return (
    <View
      style={[
        styles.track,
        { width, height, padding, borderRadius: radius },
        value && styles.on,
        isPressed && (value ? styles.onPressed : styles.pressed),
        isDisabled && styles.disabled,
        isLoading && styles.busy,
      ]}
    >
      <AnimationView
        style={[styles.knob, { width: knob, height: knob, borderRadius: knobRadius }, knobMotion]}
      />
      {isLoading && (
        <View style={styles.loading}>
          <BaseLoader style={{ transform: [{ scale: height / 32 }] }} />
        </View>
      )}
    </View>
  );
}

const sheet = Styles.create(({ theme: { color } }) => ({
  track: {
    justifyContent: 'center',
    overflow: 'hidden',
    borderWidth: 1,
    borderColor: 'transparent',
    backgroundColor: colorWithOpacity(color.accentBlackInvert, 0.3),
  },
  on: { backgroundColor: color.accentBlue },
  pressed: { backgroundColor: colorWithOpacity(color.accentBlackInvert, 0.4) },
  onPressed: { backgroundColor: color.linkHover },
  disabled: { opacity: 0.4 },
  // The layer over the track is clipped at the border, which therefore takes its colour.
  busy: { borderColor: color.bgLayer3, backgroundColor: color.bgLayer3 },
  knob: {
    backgroundColor: color.accentWhite,
    boxShadow: `0 1px 3px ${colorWithOpacity(color.accentBlack, 0.2)}`,
  },
  loading: {
    position: 'absolute',
    top: -1,
    right: -1,
    bottom: -1,
    left: -1,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: color.bgLayer3,
  },
}));
