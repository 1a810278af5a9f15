/*
 * Lets the user pick a market from a strip of tiles and shows its larger chart, its change today
 * and a buy button underneath. The exported hook joins the list of markets with live prices. The
 * section stores just the name of the chosen market and looks the market up again on each render,
 * so the details follow the live prices. Bones fill the strip while the list loads, a failure
 * without data offers a retry, and an empty list removes the section.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { useBuyCryptoSettings } from '#/features/buyCrypto/core/api/buyCryptoSettings';
import { buyCryptoSettingsHasCrypto } from '#/features/buyCrypto/core/buyCryptoSettings';
import { HomeMarketChart } from '#/features/home/markets/HomeMarketChart';
import {
  type HomeMarket,
  type HomeMarketChartsList,
  homeMarketChartsListQuery,
  homeMarketCurve,
} from '#/features/home/markets/homeMarketCharts';
import { marketDynamicMatchListQuery } from '#/features/markets/core/market/api/marketDynamicMatchListQuery';
import { marketPriceFormat } from '#/features/markets/core/market/marketPriceFormat';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { CURRENCY_STABLE } from '#/shared/currency/core/currencyConstants';
import {
  BaseBone,
  BaseScrollView,
  BoneText,
  ButtonSimple,
  CurrencyIcon,
  colorFromChange,
  LoadFailed,
  Pressable,
  RADIUS,
  Skeleton,
  SPACE,
  Styles,
  Text,
  useStyles,
} from '#/shared/designSystem';
import { formatPercent } from '#/shared/localization/formatPercent';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { ConvertType } from '#/shared/navigation/routeValues/ConvertType';
import { LiteSection } from '../components/LiteSurfaces';
import { litePopularMarketsUnique } from './litePopularMarkets';

/**
 * The skeleton reserves this height too, so a tile keeps its room for the chart when the data
 * arrives.
 */
const CHART_HEIGHT = 42;
const DETAILS_CHART_HEIGHT = 88;
const SKELETONS = [0, 1, 2];

type LitePopularMarketProps = { isSelected: boolean; market: HomeMarket; onPress: () => void };

/**
 * The tiles are announced as radio buttons, because exactly one market is selected at a time and
 * pressing the selected one doesn't clear it.
 */
function LitePopularMarket({ isSelected, market, onPress }: LitePopularMarketProps) {
  const styles = useStyles(sheet);
  return (
    <Pressable
      accessibilityRole="radio"
      aria-checked={isSelected}
      onPress={onPress}
      style={[styles.market, isSelected && styles.marketSelected]}
      testID={`LitePopular/${market.market}`}
    >
      <View style={styles.name}>
        <CurrencyIcon size={24} url={market.stockImage} />
        <Text color="textHead" numberOfLines={1} style={{ flex: 1 }} variant="body">
          {market.stockTicker}
        </Text>
      </View>
      <Text color="textHead" font="InterNumbers" numberOfLines={1} variant="body-l">
        {marketPriceFormat(market.price, market)}
      </Text>
      <HomeMarketChart {...homeMarketCurve(market)} height={CHART_HEIGHT} />
    </Pressable>
  );
}

/**
 * Shares the `market` and `name` styles with the real tile, so both have the same width and
 * padding. The empty view stands where the chart will be.
 */
function LitePopularMarketSkeleton() {
  const styles = useStyles(sheet);
  return (
    <Skeleton style={styles.market}>
      <View style={styles.name}>
        <BaseBone style={{ borderRadius: 12, height: 24, width: 24 }} />
        <BoneText style={{ flex: 1 }} />
      </View>
      <BaseBone style={{ height: 16, width: 80 }} />
      <View style={{ height: CHART_HEIGHT }} />
    </Skeleton>
  );
}

/** How the chosen currency has done today, hour by hour under a finger, and the way to buy it. */
function LitePopularMarketDetails({ market }: { market: HomeMarket }) {
  const navigation = useNavigation();
  const { data: settings } = useBuyCryptoSettings();
  const { dynamic, stockName, stockTicker } = market;
  // Undefined while no point of the chart is active, and then the day's change is shown instead of
  // a price. The check below compares with undefined, so a price of 0 would still count as active.
  // The caller keys this component by market, which resets the value when another market is
  // chosen.
  const [activePrice, setActivePrice] = useState<number>();
  // The first point of the curve is also passed to the chart as its reference.
  const chart = homeMarketCurve(market);
  const open = () => {
    // Until the settings have loaded this is false, so an early press leads to a conversion from
    // the stable currency. For BTC the choice is between buying it directly and converting
    // CURRENCY_STABLE to BTC.
    const isSold = !!settings && buyCryptoSettingsHasCrypto(settings, stockTicker);
    navigation.navigate(
      'Convert',
      isSold
        ? { type: ConvertType.Buy, to: stockTicker }
        : { type: ConvertType.Convert, from: CURRENCY_STABLE, to: stockTicker },
    );
  };
  return (
    <View style={styles.details}>
      <View style={styles.head}>
        <View style={{ flex: 1 }}>
          <Text color="textHead" numberOfLines={1} variant="body">
            {stockName}
          </Text>
          {activePrice === undefined ? (
            <Text color={colorFromChange(Number(dynamic))} font="InterNumbers" variant="body-s">
              {t('liteMain.popular.today', { change: formatPercent(dynamic, { exact: true }) })}
            </Text>
          ) : (
            <Text color="textHead" font="InterNumbers" variant="body-s">
              {marketPriceFormat(activePrice, market)}
            </Text>
          )}
        </View>
        <ButtonSimple
          onPress={open}
          size="m"
          testID="LitePopularBuy"
          text={t('liteMain.popular.buy', { ticker: stockTicker })}
        />
      </View>
      <View testID="LitePopularChart">
        <HomeMarketChart
          {...chart}
          height={DETAILS_CHART_HEIGHT}
          onActivePriceChange={setActivePrice}
          reference={chart.data[0]}
          size="m"
        />
      </View>
    </View>
  );
}

/** The markets that the exchange puts forward, at live prices. */
export function useLitePopularMarkets() {
  // `last` names the market to drop if another one has the same ticker: with BTC_USDT and BTC_USDC
  // listed and `last` being BTC_USDC, only BTC_USDT stays.
  const select = ({ last, markets }: HomeMarketChartsList) =>
    litePopularMarketsUnique(markets, last);
  const list = useQuery(homeMarketChartsListQuery({}), { select });
  // Sorting makes the same set of markets give the same query argument, whatever order the list
  // comes in. It works on the new array from `map`, so the list keeps its own order.
  const names = list.data?.map(({ market }) => market).sort() ?? [];
  // Without names there is nothing to ask for, so the query waits for the list.
  const live = useQuery(marketDynamicMatchListQuery({ markets: names }), {
    enabled: names.length > 0,
  }).data;
  // Live fields are spread last and replace the listed ones; a market without live data keeps its
  // listed values. The status flags are those of the list, so a failure of the live query doesn't
  // show up in them.
  return { ...list, data: list.data?.map((market) => ({ ...market, ...live?.[market.market] })) };
}

export function LitePopularSection() {
  const { data: markets, isError, refetch } = useLitePopularMarkets();
  const [chosen, setChosen] = useState<string>();
  // Falls back to the first market before any choice is made, and also when the chosen one has
  // left the list. The tiles compare with this by identity, which works because it comes from the
  // same array.
  const selected = markets?.find(({ market }) => market === chosen) ?? markets?.[0];
  // Only a loaded list can be empty here; undefined means loading or failed and is dealt with
  // below.
  if (markets?.length === 0) return null;
  return (
    <LiteSection style={styles.section} testID="LitePopular">
      <Text.Heading style={styles.title} variant="h5">
        {t('liteMain.popular.title')}
      </Text.Heading>
      {!markets && isError ? (
        <LoadFailed onRetry={refetch} size="s" title={t('markets.failed.title')} />
      ) : (
        <BaseScrollView contentContainerStyle={styles.markets} horizontal>
          {markets?.map((market) => (
            <LitePopularMarket
              isSelected={market === selected}
              key={market.market}
              market={market}
              onPress={() => setChosen(market.market)}
            />
          )) ?? SKELETONS.map((index) => <LitePopularMarketSkeleton key={index} />)}
        </BaseScrollView>
      )}
      {selected && <LitePopularMarketDetails key={selected.market} market={selected} />}
    </LiteSection>
  );
}

/**
 * The section has no side padding, so the strip can scroll from edge to edge, and the other parts
 * bring their own margins.
 */
const styles = Styles.create({
  section: { gap: SPACE.m, paddingHorizontal: 0 },
  title: { marginHorizontal: SPACE.l },
  markets: { gap: SPACE.s, paddingHorizontal: SPACE.l },
  details: { gap: SPACE.m, marginHorizontal: SPACE.l },
  head: { alignItems: 'center', flexDirection: 'row', gap: SPACE.m },
});

/**
 * The border is there from the start in the color of the background, so selecting a tile recolors
 * it without changing its size.
 */
const sheet = Styles.create(({ theme }) => ({
  market: {
    backgroundColor: theme.color.bgLayer2,
    borderColor: theme.color.bgLayer2,
    borderRadius: RADIUS.m,
    borderWidth: 1,
    gap: SPACE.s,
    padding: SPACE.m,
    width: 144,
  },
  marketSelected: { borderColor: theme.color.link },
  name: { alignItems: 'center', flexDirection: 'row', gap: SPACE.s },
}));
