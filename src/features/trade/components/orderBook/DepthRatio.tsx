/*
 * Shows how the book's volume splits between buyers and sellers, as two percentages with a bar
 * between them. A selector boils the whole book down to one whole number, the buyers' share, and
 * both labels and the bar are derived from it.
 */
import { type StyleProp, View, type ViewStyle } from 'react-native';
import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import { motion, Styles, Text, useStyles } from '#/shared/designSystem';
import type { TradeDepthCache, TradeDepthCacheSide } from '../../core/orderBook/tradeDepthCache';
import { useDepth } from '../../core/orderBook/useDepth';

/**
 * Totals run on from row to row, so the one at the last row is the side's sum. An empty side looks
 * up index -1, finds nothing and counts as 0.
 */
const total = ({ rows, rowTotal }: TradeDepthCacheSide) => rowTotal[rows.length - 1] ?? 0;

/** The buyers' share of what the book holds, in whole percent. */
function selectBidsPercent({ asks, bids }: TradeDepthCache): number | undefined {
  const bidsTotal = total(bids);
  // With 30 bought and 10 sold the sum is 40 and the share 75. An empty book gives no share, as 0
  // / 0 would be NaN.
  const sum = bidsTotal + total(asks);
  return sum > 0 ? Math.round((100 * bidsTotal) / sum) : undefined;
}

type DepthRatioProps = { market: MarketMeta; style?: StyleProp<ViewStyle> };

/** Weighs the buy orders in the book against the sell orders. */
export function DepthRatio({ market, style }: DepthRatioProps) {
  const styles = useStyles(sheet);
  const { data: percent } = useDepth(market, { select: selectBidsPercent });
  // Compared with undefined because a share of 0 is known too and must be drawn.
  const isKnown = percent !== undefined;
  // The buyers' bar is as wide as the track and is pushed left by the sellers' share: 75 gives
  // -25%, and the track's colour shows in the freed quarter. The sellers' label is 100 less the
  // rounded share, so the two add up to 100.
  return (
    <View style={[styles.row, style]}>
      <Text color="buttonBuy" font="InterNumbers" style={styles.percent} variant="body-s">
        {isKnown && `${percent}%`}
      </Text>
      <View style={[styles.track, isKnown && styles.asks]}>
        {isKnown && (
          <View style={[styles.bids, { transform: [{ translateX: `${percent - 100}%` }] }]} />
        )}
      </View>
      <Text
        color="buttonSell"
        font="InterNumbers"
        style={[styles.percent, styles.right]}
        variant="body-s"
      >
        {isKnown && `${100 - percent}%`}
      </Text>
    </View>
  );
}

const sheet = Styles.create(({ theme }) => ({
  row: { alignItems: 'center', flexDirection: 'row', gap: 8, minHeight: 18 },
  percent: { minWidth: 32, whiteSpace: 'nowrap' } as object,
  right: { textAlign: 'right' },
  track: {
    backgroundColor: theme.color.bgLayer2,
    borderRadius: 2,
    flex: 1,
    height: 4,
    overflow: 'hidden',
  },
  asks: { backgroundColor: theme.color.buttonSell },
  bids: {
    ...Styles.absoluteFill,
    ...motion({ transitionDuration: '300ms', transitionProperty: 'transform' }),
    backgroundColor: theme.color.buttonBuy,
    borderColor: theme.color.bg,
    borderRightWidth: 2,
  },
}));
