/*
 * Draws the middle of a market row: the pair's name, a star if the market is a favourite, and the
 * abbreviated volume on a second line.
 */
import Star from 'lucide-react-native/icons/star';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { Icon, Styles, Text } from '#/shared/designSystem';
import { abbreviateNumber } from '#/shared/localization/abbreviateNumber';
import { t } from '#/shared/localization/t';
import type { MarketListRow } from '../../core/list/marketListRows';
import { MarketPairName } from './MarketPairName';

/**
 * `style` goes to the outer view, so the row decides how much width this part takes.
 */
type MarketCellInfoProps = {
  market: MarketListRow;
  isFavorite: boolean;
  style?: StyleProp<ViewStyle>;
};

/** Which market it is, whether the user keeps it, and how much is traded there. */
export function MarketCellInfo({ market, isFavorite, style }: MarketCellInfoProps) {
  // The variant given to the name also sets the size of its futures badge: "body-l" is among the
  // small ones, so the badge is "s". The star has a label because it is the sole sign in this part
  // that the market is a favourite.
  return (
    <View style={style}>
      <View style={styles.name}>
        <MarketPairName
          color="textHead"
          containerStyle={styles.pair}
          font="InterMedium"
          market={market}
          numberOfLines={1}
          variant="body-l"
        />
        {isFavorite && (
          <Icon
            Icon={Star}
            accessibilityLabel={t('markets.cell.favorite')}
            color="accentOrange"
            colorFill="accentOrange"
            size={12}
          />
        )}
      </View>
      <Text color="textHint" font="InterNumbers" numberOfLines={1} variant="body-s">
        {t('markets.cell.volume', { volume: abbreviateNumber(market.volume) })}
      </Text>
    </View>
  );
}

/**
 * The name may shrink, so a long one is cut to its single line and leaves the star room beside it.
 */
const styles = Styles.create({
  name: { alignItems: 'center', flexDirection: 'row', gap: 4 },
  pair: { flexShrink: 1 },
});
