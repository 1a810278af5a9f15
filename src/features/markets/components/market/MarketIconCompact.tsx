import { View, type ViewStyle } from 'react-native';
import { CurrencyIcon, Styles } from '#/shared/designSystem';
import type { MarketMeta } from '../../core/market/MarketMeta';
import { marketIconShowsPair } from '../../core/market/marketIconShowsPair';

type MarketIconCompactProps = {
  market: Pick<MarketMeta, 'isFutures' | 'moneyImage' | 'stockImage'>;
  size?: number;
  style?: ViewStyle;
};

/** The quote currency's share of the icon, and how far the base currency's gives way around it. */
const QUOTE_SHARE = 0.5;
const RING = 1.5;

/** Cuts the ring out instead of drawing it, so that the icon stands on any background. */
function cutOut(size: number): ViewStyle {
  const radius = (size * QUOTE_SHARE) / 2;
  const centre = size - radius;
  const hole = radius + RING;
  return {
    maskImage: `radial-gradient(circle at ${centre}px ${centre}px, transparent ${hole - 0.5}px, black ${hole}px)`,
  } as ViewStyle;
}

/** A market's currencies in the space of one: the quote currency sits in the corner. */
export function MarketIconCompact({ market, size = 32, style }: MarketIconCompactProps) {
  const { moneyImage, stockImage } = market;
  const isPair = marketIconShowsPair(market);
  return (
    <View style={[{ height: size, width: size }, style]}>
      <View style={isPair && cutOut(size)}>
        <CurrencyIcon size={size} url={stockImage} />
      </View>
      {isPair && <CurrencyIcon size={size * QUOTE_SHARE} style={styles.quote} url={moneyImage} />}
    </View>
  );
}

const styles = Styles.create({ quote: { bottom: 0, position: 'absolute', right: 0 } });
