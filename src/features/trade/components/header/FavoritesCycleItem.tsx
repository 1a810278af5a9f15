import { MarketPairName } from '#/features/markets/components/market/MarketPairName';
import type { TradeFavorite } from '#/features/markets/core/favorite/tradeFavoriteList';
import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import { colorFromChange, Pressable, SPACE, Styles, Text, useStyles } from '#/shared/designSystem';
import { formatPercent } from '#/shared/localization/formatPercent';

type FavoritesCycleItemProps = {
  /** The market's change in percent, once it is known. */
  dynamic: string | undefined;
  favorite: TradeFavorite;
  handleMarketSelect: (market: string) => () => void;
  isLast: boolean;
  market: MarketMeta;
};

/** A favourite market with its change. */
export function FavoritesCycleItem({
  dynamic,
  favorite,
  handleMarketSelect,
  isLast,
  market,
}: FavoritesCycleItemProps) {
  const styles = useStyles(sheet);
  return (
    <Pressable
      isControl
      onPress={handleMarketSelect(favorite.market)}
      style={[styles.chip, !isLast && styles.gap]}
      testID={`Favorite-${favorite.market}`}
    >
      <MarketPairName color="textHead" market={market} variant="body-s" />
      <Text
        color={colorFromChange(Number(dynamic ?? 0))}
        font="InterSemiBold"
        style={styles.change}
      >
        {formatPercent(dynamic, { exact: true, prec: 2, sign: true })}
      </Text>
    </Pressable>
  );
}

const sheet = Styles.create(({ theme }) => ({
  chip: {
    alignItems: 'center',
    backgroundColor: theme.color.bgLayer1,
    borderRadius: 6,
    flexDirection: 'row',
    height: 28,
    paddingLeft: 8,
  },
  gap: { marginRight: 8 },
  change: {
    fontSize: 14,
    fontVariant: ['tabular-nums'],
    minWidth: 60,
    paddingHorizontal: SPACE.xs,
    textAlign: 'center',
  },
}));
