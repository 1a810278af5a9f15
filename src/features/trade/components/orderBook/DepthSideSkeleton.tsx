/*
 * Draws grey rows in place of one side of the order book while it loads, passing other view props
 * on to the skeleton around them.
 */
import { type StyleProp, View, type ViewProps, type ViewStyle } from 'react-native';
import { BaseBone, Skeleton, Styles } from '#/shared/designSystem';

type DepthSideSkeletonProps = ViewProps & { rows: number; rowStyle?: StyleProp<ViewStyle> };

/** One side of the order book while it loads. */
export function DepthSideSkeleton({ rows, rowStyle, ...props }: DepthSideSkeletonProps) {
  // One row more than asked for is drawn. In each, flex shares of 2, 1 and 1 make a price bone of
  // half the width, an empty quarter and an amount bone of a quarter.
  return (
    <Skeleton {...props}>
      {Array.from({ length: rows + 1 }, (_, row) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: placeholders are all alike
        <View key={row} style={[styles.row, rowStyle]}>
          <BaseBone style={[styles.bone, styles.large]} />
          <View style={styles.small} />
          <BaseBone style={[styles.bone, styles.small]} />
        </View>
      ))}
    </Skeleton>
  );
}

const styles = Styles.create({
  row: { borderRadius: 12, flexDirection: 'row' },
  bone: { borderRadius: 12, height: 12 },
  large: { flex: 2 },
  small: { flex: 1 },
});
