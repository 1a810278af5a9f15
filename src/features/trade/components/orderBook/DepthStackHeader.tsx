/*
 * Draws the two column titles of the stacked order book, the price in the money ticker on the left
 * and the amount in the stock ticker on the right.
 */
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { Styles, Text } from '#/shared/designSystem';
import { useTranslation } from '#/shared/localization/useTranslation';
import type { MarketMeta } from '../../core/market/MarketMeta';

type DepthStackHeaderProps = { market: MarketMeta; style?: StyleProp<ViewStyle> };

/** Names the columns of the stacked order book. */
export function DepthStackHeader({ market, style }: DepthStackHeaderProps) {
  const { t } = useTranslation();
  return (
    <View style={[styles.header, style]}>
      <Text adjustsFontSizeToFit numberOfLines={1} style={styles.label} variant="body-xs">
        {t('trade.depth.price', { ticker: market.moneyTicker })}
      </Text>
      <Text
        adjustsFontSizeToFit
        numberOfLines={1}
        style={[styles.label, styles.right]}
        variant="body-xs"
      >
        {t('trade.depth.amount', { ticker: market.stockTicker })}
      </Text>
    </View>
  );
}

/**
 * Equal shares give each title half the row, so a long ticker shrinks its own text to fit one line
 * instead of pushing the other title aside.
 */
const styles = Styles.create({
  header: { flexDirection: 'row', gap: 4 },
  label: { flex: 1 },
  right: { textAlign: 'right' },
});
