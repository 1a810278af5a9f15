import { type StyleProp, View, type ViewStyle } from 'react-native';
import { BaseBone, BoneText, Skeleton, Styles } from '#/shared/designSystem';
import { TRADE_HEADER_ROW } from './TradeHeaderActions';

/** Keeps the place of the market's name and figures while the market loads. */
export function TradeHeaderActionsSkeleton({ style }: { style?: StyleProp<ViewStyle> }) {
  return (
    <Skeleton style={[styles.row, style]} testID="TradeHeaderSkeleton">
      <BaseBone style={styles.icon} />
      <View>
        <BoneText size="l" style={styles.name} />
        <BoneText size="xs" style={styles.change} />
      </View>
    </Skeleton>
  );
}

const styles = Styles.create({
  row: { ...TRADE_HEADER_ROW, gap: 8 },
  icon: { borderRadius: 16, height: 32, width: 32 },
  name: { width: 96 },
  change: { width: 48 },
});
