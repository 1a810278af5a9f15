/*
 * Draws grey shapes in the frame of a real market row, so the list keeps its layout when the
 * markets arrive.
 */
import { View } from 'react-native';
import { BaseBone, BoneText, Skeleton, Styles, useStyles } from '#/shared/designSystem';
import { MARKET_CELL_ICON_SIZE, marketCellSheet } from './marketCellStyles';

/** Stands for a market row while the markets load. */
export function MarketCellSkeleton() {
  // Taken from the sheet that MarketCellContent uses, so height, insets and icon gap match the
  // real row.
  const { cell, icon, fill } = useStyles(marketCellSheet);
  return (
    <Skeleton style={cell}>
      <BaseBone style={[icon, styles.icon]} />
      <View style={[fill, styles.lines]}>
        <BoneText size="l" style={styles.name} />
        <BoneText size="xs" style={styles.volume} />
      </View>
      <View style={fill} />
      <View style={styles.change}>
        <BaseBone style={styles.figures} />
      </View>
    </Skeleton>
  );
}

/**
 * Half the icon's size as radius makes a circle. The three columns after the icon share the width
 * as 1 : 1 : 1.3, so 330 points split into 100, 100 and 130.
 */
const styles = Styles.create({
  icon: {
    borderRadius: MARKET_CELL_ICON_SIZE / 2,
    height: MARKET_CELL_ICON_SIZE,
    width: MARKET_CELL_ICON_SIZE,
  },
  lines: { gap: 4 },
  name: { width: '90%' },
  volume: { width: '60%' },
  change: { flex: 1.3 },
  figures: { borderRadius: 6, height: 30 },
});
