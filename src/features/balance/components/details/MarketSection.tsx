/*
 * Lays out a list of markets as tiles, two to a row, and opens the trade tab for the one pressed.
 * MarketSection makes a single query for the figures of the whole list, and each MarketItem gets
 * its own share of that result. The tile adds the market's metadata, which it needs for the name
 * and the price format, and draws nothing until it has both.
 */
import { View } from 'react-native';
import { MarketPairName } from '#/features/markets/components/market/MarketPairName';
import { marketDynamicMatchListQuery } from '#/features/markets/core/market/api/marketDynamicMatchListQuery';
import {
  type MarketDynamic,
  marketDynamicCacheGet,
} from '#/features/markets/core/market/marketDynamic';
import { marketPriceFormat } from '#/features/markets/core/market/marketPriceFormat';
import { type TradeMode, tradeModeIntoTab } from '#/features/markets/core/market/TradeMode';
import { useMarketMeta } from '#/features/markets/core/market/useMarketMeta';
import { queryConfigSkip } from '#/shared/api/core/query/queryConfigSkip';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { Pressable, RADIUS, SPACE, Styles, Text, useStyles } from '#/shared/designSystem';
import { formatPercent } from '#/shared/localization/formatPercent';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { chunkBy } from '#/shared/other/core/chunkBy';
import { normalizeChange } from '../../core/normalizeChange';

/**
 * The filler at the end of a short row counts on this being 2: it adds one empty cell. With 3, a
 * row of one market would need two.
 */
const COLUMNS = 2;

type MarketItemProps = { figures: MarketDynamic | undefined; market: string; mode: TradeMode };

function MarketItem({ figures, market, mode }: MarketItemProps) {
  const styles = useStyles(sheet);
  const navigation = useNavigation();
  const { data: meta } = useMarketMeta(market);
  // The hooks above must stay before this return, so that they run in the same order on each
  // render. A tile that returns null takes no room, and its neighbour in the row widens.
  if (!meta || !figures) return null;
  // popTo goes back to the Tabs screen already in the stack instead of putting a second one on
  // top. The trade screen has its own notion of mode, hence the conversion.
  const open = () =>
    navigation.popTo('Tabs', { screen: 'Trade', params: { market, mode: tradeModeIntoTab(mode) } });
  // The colour comes from the normalized change but the text from the raw one. A change that
  // normalizes to 0 isn't below zero, so it takes the buy colour.
  return (
    <Pressable onPress={open} style={[styles.cell, styles.tile]} testID={`MarketItem-${market}`}>
      <MarketPairName color="textHead" market={meta} variant="body" />
      <View style={styles.figures}>
        <Text variant="body-s">{marketPriceFormat(figures.price, meta)}</Text>
        <Text
          color={normalizeChange(figures.dynamic) < 0 ? 'buttonSell' : 'buttonBuy'}
          variant="body-s"
        >
          {formatPercent(figures.dynamic, { exact: true, prec: 2, sign: true })}
        </Text>
      </View>
    </Pressable>
  );
}

/** Markets as tiles with live prices; each leads to the trade tab. */
export function MarketSection({ markets, mode }: { markets: string[]; mode: TradeMode }) {
  const styles = useStyles(sheet);
  // sort() works in place, so it gets a copy and the prop keeps the order in which the tiles are
  // shown. Sorting makes the same set of markets ask the same query in whatever order it came. An
  // empty list asks nothing.
  const { data } = useQuery(
    markets.length > 0
      ? marketDynamicMatchListQuery({ markets: [...markets].sort() })
      : queryConfigSkip(),
  );
  // The heading's key ends in the mode, so each TradeMode needs its own text. Markets A, B and C
  // give the rows [A, B] and [C]; the second gets an empty cell, which keeps C at half width.
  // Markets serve as keys and should not repeat.
  return (
    <View style={styles.section}>
      <Text variant="h5">{t(`balance.details.goTo${mode}`)}</Text>
      {chunkBy(markets, COLUMNS).map((row) => (
        <View key={row.join()} style={styles.row}>
          {row.map((market) => (
            <MarketItem
              key={market}
              figures={marketDynamicCacheGet(data, market)}
              market={market}
              mode={mode}
            />
          ))}
          {row.length < COLUMNS && <View style={styles.cell} />}
        </View>
      ))}
    </View>
  );
}

const sheet = Styles.create(({ theme }) => ({
  section: { gap: SPACE.s, marginTop: SPACE.l },
  row: { flexDirection: 'row', gap: SPACE.s },
  cell: { flex: 1, paddingHorizontal: SPACE.l },
  tile: {
    backgroundColor: theme.color.bgLayer1,
    borderRadius: RADIUS.l,
    gap: SPACE.xxs,
    justifyContent: 'center',
    minHeight: 68,
  },
  figures: {
    columnGap: SPACE.s,
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'space-between',
  },
}));
