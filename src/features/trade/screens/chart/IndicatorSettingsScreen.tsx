/*
 * Puts a chart above the form of one indicator, so that a change can be seen while it is made. The
 * route names the indicator, which picks the form and the header's title, and may name the market;
 * otherwise the market of the last trade route is used. `tvRef` ties the chart to
 * `useChartIndicators`: messages of the page go to its `onEvent`, and a form change calls its
 * `recreate` with the new studies. The form is rendered whether or not the market has loaded.
 */
import { useRef } from 'react';
import { View } from 'react-native';
import { useMarketMeta } from '#/features/markets/core/market/useMarketMeta';
import {
  ButtonSecondary,
  ButtonSimple,
  Screen,
  ScreenStateLoading,
  Styles,
  useStore,
  useStyles,
  useTheme,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { systemHeaderPart } from '#/shared/navigation/core/systemHeaderPart';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useNavigationOptions } from '#/shared/navigation/core/useNavigationOptions';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { INDICATOR_FORMS } from '../../components/chart/indicator/indicatorForms';
import { NO_VOLUME, TVWebView } from '../../components/chart/TVWebView';
import { TradePanelFailed } from '../../components/TradePanelFailed';
import type { TradeChartPage } from '../../core/chart/bridge/TradeChartPage';
import { useMarketInterval } from '../../core/chart/interval/useMarketInterval';
import { useChartIndicators } from '../../core/chart/study/useChartIndicators';
import type { TradeIndicator } from '../../core/chart/TradeIndicator';
import { chartStoreActions } from '../../core/store/chartStore';
import { tradeStore } from '../../core/store/tradeStore';

/**
 * Reaches neither the form nor `recreate`; the reset acts through the chart store alone.
 */
function HeaderButton({ indicator }: { indicator: TradeIndicator }) {
  return (
    <ButtonSimple
      Button={ButtonSecondary}
      onPress={() => chartStoreActions().resetSettings(indicator)}
      size="s"
      testID="Reset"
      text={t('indicatorSettings.reset')}
    />
  );
}

/** Edits an indicator under a chart that shows what comes of it. */
export function IndicatorSettingsScreen() {
  const styles = useStyles(sheet);
  const { color } = useTheme();
  const { indicator, market: routeMarket } = useRoute<'IndicatorSettings'>().params;
  const lastMarket = useStore(tradeStore, ({ lastRouteV2 }) => lastRouteV2.market);
  // The fallback must be the same here and for the interval below, or the chart would draw one
  // market at the interval of another.
  const { data: market, error, refetch } = useMarketMeta(routeMarket ?? lastMarket);
  const interval = useMarketInterval(routeMarket ?? lastMarket);
  const chartStyle = useStore(tradeStore, (state) => state.chartStyle);
  // Starts as null and can be filled no sooner than the chart is rendered, which takes a market.
  // The form may be changed before that.
  const tvRef = useRef<TradeChartPage>(null);
  const { onEvent, recreate } = useChartIndicators(tvRef);
  // Capitalised because JSX takes a lower-case name for a host element.
  const Form = INDICATOR_FORMS[indicator];

  useNavigationOptions(useNavigation(), {
    headerTitle: t(`indicator.name.${indicator}`),
    headerRight: systemHeaderPart(<HeaderButton indicator={indicator} />),
  });

  return (
    <Screen testID="IndicatorSettings">
      <View style={styles.preview}>
        {!market && !error && <ScreenStateLoading style={styles.loading} />}
        {!market && error && (
          <TradePanelFailed
            onRetry={refetch}
            style={{ flex: 1 }}
            title={t('chart.screen.failed.title')}
          />
        )}
        {market && (
          <TVWebView
            chartStyle={chartStyle}
            colorConfig={{ background: color.bgLayer1, grid: color.buttonSecondary }}
            interval={interval}
            market={market}
            onEvent={(message) => {
              // The hook has to see the page's messages, while the answer to the chart view is
              // `false` whichever message came.
              onEvent(message);
              return false;
            }}
            studiesOverrides={NO_VOLUME}
            tvRef={tvRef}
          />
        )}
      </View>
      <Screen.Content contentContainerStyle={styles.content} keyboardShouldPersistTaps="handled">
        <Form onChange={(_, studies) => recreate(studies)} />
      </Screen.Content>
    </Screen>
  );
}

/**
 * The preview keeps its height of 220 whether it is loading, failed or drawn, so the form below
 * does not jump.
 */
const sheet = Styles.create(({ theme }) => ({
  preview: {
    backgroundColor: theme.color.bgLayer1,
    borderRadius: 4,
    height: 220,
    overflow: 'hidden',
  },
  loading: { backgroundColor: 'transparent' },
  content: { paddingBottom: 24, paddingTop: 16 },
}));
