/*
 * Draws a toggle from its props alone and holds no state and no press handling. The size picks a
 * row of toggleSizes for the track and the knob, and toggleKnobOffset turns the value into the
 * knob's shift. The state styles are stacked on the track in a fixed order, so a later one wins
 * where two set the same property: busy covers the colours of on and pressed.
 */
import { View } from 'react-native';
import { motion } from '../../core/style/motion';
import { Styles } from '../../core/style/Styles';
import { useStyles } from '../../core/style/useStyles';
import { colorWithOpacity } from '../../core/theme/color';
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
  // The knob keeps its place in the layout and is only shifted, so the sheet's transition on
  // transform covers the change. At size m it moves from 0 to 28 - 2 - 4 - 10 = 12.
  const knobMotion = { transform: [{ translateX: toggleKnobOffset(size, value) }] };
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
      <View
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

/**
 * The track has its border in every state, transparent until busy colours it, so loading moves
 * nothing. Absolute insets count from inside the border, hence the -1 on each side of the loading
 * layer.
 */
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
    ...motion({ transitionProperty: 'transform', transitionDuration: '100ms' }),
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
