/*
 * Draws a market's chart over the whole screen with order lines on it. The market named in the
 * route is resolved first, and the screen shows loading, failure or not found until it is there.
 * The shape of the route's params then picks the source of the lines: ready ones under `orders`,
 * or lines built from a bot's open orders. Both ways end in the same content, which adds the
 * interval choice and puts the number of lines in the header.
 */
import { useEffect } from 'react';
import { MarketPairName } from '#/features/markets/components/market/MarketPairName';
import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import { marketMetaGuess } from '#/features/markets/core/market/marketMetaGuess';
import { useMarketMeta } from '#/features/markets/core/market/useMarketMeta';
import { IntervalSelect } from '#/features/trade/components/chart/IntervalSelect';
import { TradeChartMarketInfo } from '#/features/trade/components/chart/TradeChartMarketInfo';
import type { TradeChartOrderLine } from '#/features/trade/core/chart/bridge/TradeChartOrderLine';
import { useMarketInterval } from '#/features/trade/core/chart/interval/useMarketInterval';
import { tradeStoreActions } from '#/features/trade/core/store/tradeStore';
import { keepAwake } from '#/platform/keepAwake';
import { BotType } from '#/shared/api/core/enums/botEnums';
import { apiErrorIsNotFound } from '#/shared/api/core/error/apiError';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import {
  RemoveInsets,
  Screen,
  ScreenStateFailed,
  ScreenStateLoading,
  ScreenStateNotFound,
  SPACE,
  Styles,
  Text,
  useTheme,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { NAVIGATION_HEADER_TITLE_VARIANT } from '#/shared/navigation/core/navigationOptions';
import { useIsLazy } from '#/shared/navigation/core/useIsLazy';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useNavigationOptions } from '#/shared/navigation/core/useNavigationOptions';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { BotOrdersChart } from '../chart/BotOrdersChart';
import type { BotDetails } from '../core/bot';
import { useBotDetails } from '../core/useBotDetails';
import {
  botSpotDcaPreviewToOrders,
  botSpotGridPreviewToOrders,
  getBotSpotDcaOrderTranslations,
  getBotSpotGridOrderTranslations,
} from '../form/botPreviewLines';

/** The lines of a bot's open orders, if they are known; they follow its deals. */
function useBotChartOrders(bot: BotDetails): TradeChartOrderLine[] | undefined {
  const theme = useTheme();
  // The bot from the route is a snapshot taken when the screen was opened. The copy from the
  // details query wins once it is there, which lets the lines change with the bot's orders.
  const { openOrders, stockTicker, type } = useBotDetails(bot).bot ?? bot;
  // Undefined means the orders are not known, which differs from an empty list: unknown orders
  // give no count in the header, an empty list gives a count of 0.
  if (!openOrders) return undefined;
  // Any type other than the spot grid takes the DCA path. That builder expects its orders by side,
  // so the open ones are handed over as `bid`.
  return type === BotType.SpotGrid
    ? botSpotGridPreviewToOrders(openOrders, stockTicker, theme, getBotSpotGridOrderTranslations())
    : botSpotDcaPreviewToOrders(
        { bid: openOrders },
        stockTicker,
        theme,
        getBotSpotDcaOrderTranslations(),
      );
}

type ContentProps = { market: MarketMeta; orders: TradeChartOrderLine[] | undefined };

/**
 * A single shared array, so a chart without known orders gets the same reference on each render. A
 * new literal in its place would look like a change to whatever compares the prop by identity.
 */
const NONE: TradeChartOrderLine[] = [];

function BotChartScreenContent({ market, orders }: ContentProps) {
  // The interval belongs to the market and not to this screen: a choice made below is written to
  // the trade store under the market's name.
  const interval = useMarketInterval(market.market);
  const isLoggedIn = useIsLoggedIn();
  const isLazy = useIsLazy();
  // What `keepAwake` returns becomes the effect's cleanup, so it runs when the screen unmounts or
  // `isLazy` changes. While `isLazy` is true, nothing is requested.
  useEffect(() => (isLazy ? undefined : keepAwake()), [isLazy]);
  const count = orders && t('bots.chart.lines', { count: orders.length });
  useNavigationOptions(useNavigation(), {
    // Only a signed-in user sees the count. It is also blank while the orders are unknown; with
    // three lines the translation is given a count of 3.
    headerRight: () =>
      isLoggedIn && (
        <Text color="textHint" numberOfLines={1}>
          {count}
        </Text>
      ),
  });
  return (
    <Screen.ContentView style={styles.content}>
      <TradeChartMarketInfo market={market} />
      <IntervalSelect
        market={market.market}
        onSelect={(next) => tradeStoreActions().setInterval(market.market, next)}
        value={interval}
      />
      <RemoveInsets noHorizontal style={styles.chart}>
        <BotOrdersChart
          background="bg"
          interval={interval}
          market={market}
          orders={orders ?? NONE}
        />
      </RemoveInsets>
    </Screen.ContentView>
  );
}

/**
 * A component of its own because its hook needs a bot, and the screen has one only for some
 * params. Hooks can't be called inside a branch, but a component can be rendered in one.
 */
function RunningBotChart({ bot, market }: { bot: BotDetails; market: MarketMeta }) {
  return <BotChartScreenContent market={market} orders={useBotChartOrders(bot)} />;
}

/** A market's chart on the whole screen, with a bot's orders or a form's planned ones. */
export function BotChartScreen() {
  const { name, params } = useRoute<'BotChart'>();
  const { data: market, error, isPending, refetch } = useMarketMeta(params.market);
  // Set before any of the returns below, so the header also names the market while it loads or
  // after a failure, from a guess based on the route's param.
  useNavigationOptions(useNavigation(), {
    headerTitle: () => (
      <MarketPairName
        accessibilityRole="header"
        color="textHead"
        market={market ?? marketMetaGuess(params.market)}
        variant={NAVIGATION_HEADER_TITLE_VARIANT}
      />
    ),
  });
  // Data is looked at before the error, so a chart already on view stays there when a later fetch
  // of the market fails.
  if (market)
    return (
      <Screen testID={name}>
        {'orders' in params ? (
          <BotChartScreenContent market={market} orders={params.orders} />
        ) : (
          <RunningBotChart bot={params.bot} market={market} />
        )}
      </Screen>
    );
  if (isPending) return <ScreenStateLoading />;
  // A retry is offered only for errors other than not found. A not-found error, or a finished
  // query with neither market nor error, falls through to the last screen.
  if (error && !apiErrorIsNotFound(error))
    return <ScreenStateFailed onRetry={refetch} title={t('bots.chart.failed')} />;
  return (
    <ScreenStateNotFound
      text={t('trade.state.notFound.text')}
      title={t('trade.state.notFound.title')}
    />
  );
}

const styles = Styles.create({ content: { gap: SPACE.s }, chart: { flex: 1 } });
