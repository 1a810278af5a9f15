/*
 * Draws the column titles of an order book whose two sides stand next to each other: amount,
 * price, amount. The amount title is made once from the stock ticker and drawn twice, and the
 * price title takes the money ticker.
 */
import { type StyleProp, View, type ViewStyle } from 'react-native';
import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import { Styles, Text } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';

type DepthBookHeaderProps = { market: MarketMeta; style?: StyleProp<ViewStyle> };

/** Names the columns of the phone's and the tablet's order book. */
export function DepthBookHeader({ market, style }: DepthBookHeaderProps) {
  const amount = t('chart.depth.amount', { ticker: market.stockTicker });
  return (
    <View style={[styles.header, style]}>
      <Text numberOfLines={1} style={styles.side} variant="body-xs">
        {amount}
      </Text>
      <Text numberOfLines={1} variant="body-xs">
        {t('chart.depth.price', { ticker: market.moneyTicker })}
      </Text>
      <Text numberOfLines={1} style={[styles.side, styles.right]} variant="body-xs">
        {amount}
      </Text>
    </View>
  );
}

/**
 * Both outer titles take equal shares of the free width, which keeps the price title in the middle
 * whatever its length.
 */
const styles = Styles.create({
  header: { flexDirection: 'row', gap: 8, justifyContent: 'space-between' },
  side: { flex: 1 },
  right: { textAlign: 'right' },
});
