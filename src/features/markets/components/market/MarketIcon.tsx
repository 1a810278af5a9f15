/*
 * Draws a market's icon in a row, with the quote currency's icon beside it where the market counts
 * as a pair.
 */
import { View, type ViewProps } from 'react-native';
import { CurrencyIcon, Styles } from '#/shared/designSystem';
import type { MarketMeta } from '../../core/market/MarketMeta';
import { marketIconShowsPair } from '../../core/market/marketIconShowsPair';

type MarketIconProps = ViewProps & {
  market: Pick<MarketMeta, 'isFutures' | 'moneyImage' | 'stockImage'>;
  size?: number;
};

/** A market's currencies side by side; badges can follow as children. */
export function MarketIcon({ market, size, style, children, ...props }: MarketIconProps) {
  const { moneyImage, stockImage } = market;
  // Decides both the second icon and the first one's negative margin; a lone icon keeps its full
  // width.
  const isPair = marketIconShowsPair(market);
  return (
    <View {...props} style={[styles.row, style]}>
      <CurrencyIcon size={size} style={isPair && styles.base} url={stockImage} />
      {isPair && <CurrencyIcon size={size} style={styles.quote} url={moneyImage} />}
      {children}
    </View>
  );
}

/**
 * The two margins of -4 add up to an overlap of 8, so two icons of 32 take 56. The zIndex keeps
 * the first icon on top although the second is drawn later.
 */
const styles = Styles.create({
  row: { alignItems: 'center', flexDirection: 'row' },
  base: { marginRight: -4, zIndex: 1 },
  quote: { marginLeft: -4 },
});
