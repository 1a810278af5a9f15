/*
 * Writes a market's name and, for futures, puts a PERP badge after it.
 */
import { type StyleProp, View, type ViewStyle } from 'react-native';
import {
  BadgePerp,
  BadgeSimple,
  Styles,
  Text,
  type TextProps,
  type TextVariant,
} from '#/shared/designSystem';
import type { MarketMeta } from '../../core/market/MarketMeta';
import { marketPairNameText } from '../../core/market/marketNames';

/**
 * `style` and the other text props go to the name, `containerStyle` to the row that holds name and
 * badge.
 */
type MarketPairNameProps = Omit<TextProps, 'children'> & {
  market: Pick<MarketMeta, 'isFutures' | 'moneyTicker' | 'stockTicker'>;
  containerStyle?: StyleProp<ViewStyle>;
};

/**
 * Text variants that get the small badge. One that isn't listed gets the medium badge, so a new
 * small variant belongs here too.
 */
const SMALL: readonly TextVariant[] = ['body', 'body-l', 'body-s', 'body-xs'];

/** What is traded on a market, as people call it. */
export function MarketPairName({
  market,
  variant = 'body',
  containerStyle,
  style,
  ...props
}: MarketPairNameProps) {
  return (
    <View style={[styles.row, containerStyle]}>
      <Text {...props} style={[styles.text, style]} variant={variant}>
        {marketPairNameText(market)}
      </Text>
      {market.isFutures && (
        <BadgeSimple Badge={BadgePerp} size={SMALL.includes(variant) ? 's' : 'm'} text="PERP" />
      )}
    </View>
  );
}

/**
 * The name gives way when space is short, so that the badge stays whole.
 */
const styles = Styles.create({
  row: { alignItems: 'center', flexDirection: 'row', gap: 4 },
  text: { flexShrink: 1 },
});
