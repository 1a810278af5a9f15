import { type StyleProp, View, type ViewStyle } from 'react-native';
import { dateFromSeconds } from '#/shared/time/date';
import { durationToParts } from '#/shared/time/duration';
import { useDurationUntil } from '#/shared/time/useDurationUntil';
import { Styles } from '../../core/style/Styles';
import type { ThemeColorName } from '../../core/theme/designSystemColor';
import { CountdownItem, type CountdownSize } from './CountdownItem';

type CountdownProps = {
  /** The end, in whole seconds since the epoch. */
  timestamp: number;
  size: CountdownSize;
  backgroundColor?: ThemeColorName;
  /** Shows the seconds also while whole days are left. */
  isSecondsAlwaysVisible?: boolean;
  style?: StyleProp<ViewStyle>;
  tileStyle?: StyleProp<ViewStyle>;
};

/** The time left until a moment, a tile for each unit; it stops at zero. */
export function Countdown({
  timestamp,
  size,
  backgroundColor,
  isSecondsAlwaysVisible = false,
  style,
  tileStyle,
}: CountdownProps) {
  const { days, hours, minutes, seconds } = durationToParts(
    useDurationUntil(dateFromSeconds(timestamp)),
  );
  const look = { backgroundColor, size, style: tileStyle };
  return (
    <View role="timer" style={[styles.row, style]}>
      {days > 0 && <CountdownItem {...look} unit="day" value={days} />}
      <CountdownItem {...look} unit="hour" value={hours} />
      <CountdownItem {...look} unit="minute" value={minutes} />
      {(days === 0 || isSecondsAlwaysVisible) && (
        <CountdownItem {...look} unit="second" value={seconds} />
      )}
    </View>
  );
}

const styles = Styles.create({ row: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 } });
