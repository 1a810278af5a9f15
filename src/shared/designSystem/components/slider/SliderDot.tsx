import { type SharedValue, useAnimatedStyle, withTiming } from 'react-native-reanimated';
import { useTheme } from '../../core/style/StyleScope';
import { Styles } from '../../core/style/Styles';
import { useStyles } from '../../core/style/useStyles';
import { AnimationView } from '../animation/AnimationView';

type Props = {
  /** Percent of the track, on the UI thread. */
  progress: SharedValue<number>;
  /** The percentage that the mark stands for. */
  value: number;
};

/** A ring on a slider's track, coloured once the thumb has passed it. */
export function SliderDot({ progress, value }: Props) {
  const styles = useStyles(sheet);
  const { accentBlue, border } = useTheme().color;
  const ring = useAnimatedStyle(() => ({
    borderColor: withTiming(progress.get() > value ? accentBlue : border, { duration: 50 }),
  }));
  return <AnimationView style={[styles.ring, ring]} />;
}

const sheet = Styles.create(({ theme: { color } }) => ({
  ring: {
    width: 10,
    height: 10,
    borderWidth: 2.5,
    borderRadius: 5,
    backgroundColor: color.bgLayer1,
  },
}));
