/*
 * Draws ten grey rows shaped like the history's records, two lines on each side, inside one
 * `Skeleton` that receives the caller's props.
 */
import type { ComponentProps } from 'react';
import { View } from 'react-native';
import { BoneText, Skeleton, SPACE, Styles, useStyles } from '#/shared/designSystem';

/**
 * Made once, outside the component. The numbers serve as keys, which is enough as these rows never
 * move or change in number.
 */
const ROWS = Array.from({ length: 10 }, (_, index) => index);

/** Stands for a history list whose first page is loading. */
export function HistoryMainSkeleton(props: Omit<ComponentProps<typeof Skeleton>, 'children'>) {
  const styles = useStyles(sheet);
  return (
    <Skeleton {...props}>
      {ROWS.map((row) => (
        <View key={row} style={styles.row}>
          <View style={styles.start}>
            <BoneText size="l" style={styles.long} />
            <BoneText size="s" style={styles.short} />
          </View>
          <View style={styles.end}>
            <BoneText size="s" style={styles.long} />
            <BoneText size="s" style={styles.short} />
          </View>
        </View>
      ))}
    </Skeleton>
  );
}

/**
 * The insets are margins of each row, so its bottom line keeps clear of them too.
 */
const sheet = Styles.create(({ insets, theme }) => ({
  row: {
    borderBottomColor: theme.color.border,
    borderBottomWidth: 1,
    flexDirection: 'row',
    justifyContent: 'space-between',
    marginLeft: insets.left,
    marginRight: insets.right,
    paddingVertical: SPACE.m,
  },
  start: { gap: SPACE.xs },
  end: { alignItems: 'flex-end', gap: SPACE.xs },
  long: { width: 120 },
  short: { width: 100 },
}));
