/*
 * Lays out a pressable row with a line beneath it, and a right side that stacks a date over a
 * coloured status.
 */
import { View } from 'react-native';
import {
  type Color,
  colorResolve,
  Pressable,
  type PressableProps,
  SPACE,
  Styles,
  Text,
  useStyles,
  useTheme,
} from '#/shared/designSystem';
import { dateFormatSeconds } from '#/shared/time/dateFormat';

/** One row of a list of past things. */
export function HistoryMainRow({ style, ...props }: PressableProps) {
  // `style` is taken out of the props and put last in the array, so a caller can override single
  // values of the row without losing the rest.
  return <Pressable {...props} style={[useStyles(sheet).row, style]} />;
}

type StatusSectionProps = {
  /** Seconds. */
  date: number;
  status: string;
  statusColor: Color;
};

/** A row's right side: when it happened, and what became of it. */
export function HistoryMainRowStatusSection({ date, status, statusColor }: StatusSectionProps) {
  const styles = useStyles(sheet);
  // The dot is a plain View and needs a resolved colour, while `Text` below takes `statusColor` as
  // it is.
  const backgroundColor = colorResolve(statusColor, useTheme());
  return (
    <View style={styles.section}>
      <Text variant="body-s">{dateFormatSeconds(date)}</Text>
      <View style={styles.status}>
        <View style={[styles.dot, { backgroundColor }]} />
        <Text color={statusColor} variant="body-s">
          {status}
        </Text>
      </View>
    </View>
  );
}

/**
 * Built from the theme, since the row's line takes its colour from there.
 */
const sheet = Styles.create(({ theme }) => ({
  row: {
    alignItems: 'center',
    borderBottomColor: theme.color.border,
    borderBottomWidth: 1,
    flexDirection: 'row',
    gap: SPACE.m,
    justifyContent: 'space-between',
    paddingVertical: SPACE.m,
  },
  section: { alignItems: 'flex-end', gap: SPACE.xs },
  status: { alignItems: 'center', flexDirection: 'row', gap: 6 },
  dot: { borderRadius: 4, height: 8, width: 8 },
}));
