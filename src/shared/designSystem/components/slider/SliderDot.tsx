import { View } from 'react-native';
import { Styles } from '../../core/style/Styles';
import { useStyles } from '../../core/style/useStyles';

type Props = {
  /** Percent of the track. */
  progress: number;
  /** The percentage that the mark stands for. */
  value: number;
};

/** A ring on a slider's track, coloured once the thumb has passed it. */
export function SliderDot({ progress, value }: Props) {
  const styles = useStyles(sheet);
  return <View style={[styles.ring, progress > value && styles.passed]} />;
}

const sheet = Styles.create(({ theme: { color } }) => ({
  ring: {
    width: 10,
    height: 10,
    borderWidth: 2.5,
    borderRadius: 5,
    borderColor: color.border,
    backgroundColor: color.bgLayer1,
  },
  passed: { borderColor: color.accentBlue },
}));
