/*
 * Stands in for the stacked book with the same frame styles and row arithmetic as the real one, so
 * that little moves when the data comes. The measured height of the book becomes a row count and
 * height, which both sides share, with the place of the last price between them.
 */
import { useEffect } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { fontLoad } from '#/platform/fonts';
import { BaseBone, BoneText, FONT_IOSEVKA, Skeleton, Styles } from '#/shared/designSystem';
import { noop } from '#/shared/other/core/noop';
import { DepthSideSkeleton } from './DepthSideSkeleton';
import { type DepthRowConfig, depthStackRowConfig } from './depthRowConfig';
import { depthStackStyles } from './depthStackStyles';
import { useViewSize } from './useViewSize';

/** One side of the stacked order book while it loads. */
export function DepthStackSideSkeleton({
  rowConfig: { count, height },
}: {
  rowConfig: DepthRowConfig;
}) {
  useEffect(() => {
    // Else the first prices would be drawn in another font, and jump.
    fontLoad(FONT_IOSEVKA, 14).catch(noop);
  }, []);
  return <DepthSideSkeleton rowStyle={[styles.row, { height }]} rows={count - 1} />;
}

/** Keeps the stacked order book's place while its market loads. */
export function DepthStackSkeleton({ style }: { style?: StyleProp<ViewStyle> }) {
  // The ref lets the size be read in a layout effect, before the first paint; `onLayout` follows
  // later changes.
  const { onLayout, size, view } = useViewSize();
  // At a text scale of 1, a height of 470 leaves (470 − 32) / 2 = 219 for a side: 10 rows of 21.
  // The remaining 50 go to the last price.
  const rowConfig = depthStackRowConfig(size?.height ?? 0, 2);
  return (
    <Skeleton style={[depthStackStyles.stack, style]} testID="DepthStackSkeleton">
      <View style={[depthStackStyles.columns, styles.header]}>
        <BoneText size="xs" style={styles.label} />
        <BoneText size="xs" style={styles.label} />
      </View>
      <View ref={view} onLayout={onLayout} style={depthStackStyles.book}>
        <DepthStackSideSkeleton rowConfig={rowConfig} />
        <View style={depthStackStyles.lastPrice} />
        <DepthStackSideSkeleton rowConfig={rowConfig} />
      </View>
      <BaseBone style={styles.settings} />
    </Skeleton>
  );
}

const styles = Styles.create({
  row: { ...depthStackStyles.columns, alignItems: 'center' },
  header: { flexDirection: 'row', height: 14, justifyContent: 'space-between' },
  label: { marginVertical: 2, width: 52 },
  settings: { borderRadius: 10, height: 40 },
});
