/*
 * Draws a slider's bar and, inside it, the part filled up to the value.
 */
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { Styles } from '../../core/style/Styles';
import { useStyles } from '../../core/style/useStyles';

type Props = {
  /** Percent of the track. */
  value: number;
  style?: StyleProp<ViewStyle>;
};

/** The bar of a slider with its filled part. */
export function SliderTrack({ value, style }: Props) {
  const styles = useStyles(sheet);
  // The filled part is pinned to the left and held back from the right: at 30 percent it ends 70%
  // before the right edge. The track clips it to its rounded ends.
  return (
    <View style={[styles.track, style]}>
      <View style={[styles.filled, { right: `${100 - value}%` }]} />
    </View>
  );
}

const sheet = Styles.create(({ theme: { color } }) => ({
  track: {
    position: 'absolute',
    right: 0,
    left: 0,
    height: 4,
    overflow: 'hidden',
    borderRadius: 4,
    backgroundColor: color.border,
  },
  filled: { position: 'absolute', top: 0, bottom: 0, left: 0, backgroundColor: color.accentBlue },
}));
