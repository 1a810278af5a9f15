import { useEffect, useEffectEvent, useImperativeHandle, useRef, useState } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import { PageFrame, type PageFrameHandle } from '#/platform/PageFrame';
import { Loader, Styles, useStore, useTheme } from '#/shared/designSystem';
import { languageGet, t } from '#/shared/localization/t';
import { dateToSeconds } from '#/shared/time/date';
import { exchangeTimeGet } from '../../core/chart/bars/exchangeTime';
import { useTradeChartBars } from '../../core/chart/bars/useTradeChartBars';
import type { TradeChartHostColors } from '../../core/chart/bridge/TradeChartConfig';
import type { TradeChartMessage } from '../../core/chart/bridge/TradeChartMessage';
import type { TradeChartPageRef } from '../../core/chart/bridge/TradeChartPage';
import { tradeChartMakeConfig } from '../../core/chart/bridge/tradeChartMakeConfig';
import { tradeChartSymbolMake } from '../../core/chart/bridge/tradeChartSymbolMake';
import type { TradeChartStyle } from '../../core/chart/TradeChartStyle';
import type { TradeUserDeal } from '../../core/deals/tradeUserDealListQuery';
import { tradeStore } from '../../core/store/tradeStore';
import { TradeChartTooltip } from './TradeChartTooltip';
import { useTradeChartTooltip } from './useTradeChartTooltip';

type TVWebViewProps = {
  /** Through it the owner's parts send to the page. */
  tvRef: TradeChartPageRef;
  market: MarketMeta;
  /** The interval's key, such as "4h". */
  interval: string;
  chartStyle: TradeChartStyle;
  colorConfig: TradeChartHostColors;
  /** The user's own, which are read out with their candle. */
  deals?: TradeUserDeal[];
  studiesOverrides?: Record<string, unknown>;
  /** Offers to order at the crosshair, and tells of taps that pick a price. */
  hasCrosshairMenu?: boolean;
  /**
   * Hears when the page is ready, and with false when it loads again. The count tells one page from
   * the next: each of them has to be told everything.
   */
  onChartReady?: (isReady: boolean, count: number) => void;
  /** Sees every message first; true keeps it from everybody else. */
  onEvent?: (message: TradeChartMessage) => boolean | undefined;
  style?: StyleProp<ViewStyle>;
};

/** A chart that draws itself in a frame of its own loses its scale switches. */
const INNER_STYLE = '.price-axis__modeButtons { display: none !important; }';

const NO_OVERRIDES = {};
/** For `studiesOverrides`: small charts have no room for the volume behind the prices. */
export const NO_VOLUME = { 'volume.volume.visible': false };

/** A market's chart: the page that draws it, and all that the page is told. */
export function TVWebView(props: TVWebViewProps) {
  const { tvRef, market, interval, chartStyle, colorConfig, onChartReady, onEvent, style } = props;
  const frame = useRef<PageFrameHandle>(null);
  const [isReady, setIsReady] = useState(false);
  const readyCount = useRef(0);
  const { crosshair, tooltip } = useTradeChartTooltip();
  const bars = useTradeChartBars({ tooltip, tvRef });
  const config = tradeChartMakeConfig({
    chartStyle,
    colors: colorConfig,
    enabled_features: props.hasCrosshairMenu ? ['chart_crosshair_menu'] : [],
    interval,
    isCountdownShown: useStore(tradeStore, (state) => state.chartIsCandleCountdownEnabled),
    locale: languageGet().replace('_', '-'),
    market: market.market,
    studies_overrides: props.studiesOverrides ?? NO_OVERRIDES,
    texts: {
      cancelOrder: t('chart.page.cancelOrder'),
      closePosition: t('chart.page.closePosition'),
      noDeals: t('trade.deals.empty'),
      order: t('chart.page.order'),
      toLatest: t('chart.page.toLatest'),
      volume: t('chart.page.volume'),
    },
    theme: useTheme(),
  });

  useImperativeHandle(tvRef, () => ({
    postMessage: (message) => frame.current?.send(JSON.stringify(message)),
  }));

  // The page takes what changed; it needn't load again.
  const configSend = useEffectEvent(() =>
    tvRef.current?.postMessage({ method: 'set_config', payload: config }),
  );
  const configText = JSON.stringify(config);
  // biome-ignore lint/correctness/useExhaustiveDependencies: equal configurations are one.
  useEffect(() => configSend(), [configText]);

  const readySet = (isNowReady: boolean) => {
    if (isNowReady) readyCount.current++;
    setIsReady(isNowReady);
    onChartReady?.(isNowReady, readyCount.current);
  };

  const answer = async (message: TradeChartMessage) => {
    const page = tvRef.current;
    if (message.method === 'load') {
      readySet(false);
    } else if (message.method === 'chart_ready') {
      readySet(true);
      frame.current?.innerStyle(INNER_STYLE);
    } else if (message.method === 'get_symbol') {
      page?.postMessage({ id: message.id, payload: tradeChartSymbolMake(market, message.market) });
    } else if (message.method === 'get_time') {
      page?.postMessage({ id: message.id, payload: dateToSeconds(await exchangeTimeGet()) });
    } else if (message.method === 'subscribe' && message.event === 'init') {
      page?.postMessage({ method: 'init', payload: config });
    }
  };

  const handleMessage = (text: string) => {
    const message = JSON.parse(text) as TradeChartMessage;
    if (onEvent?.(message)) return;
    tooltip.onEvent(message);
    bars.onEvent(message);
    void answer(message);
  };

  return (
    <View style={[styles.host, { backgroundColor: colorConfig.background }, style]}>
      <View style={[styles.page, !isReady && styles.loading]}>
        <PageFrame
          onMessage={handleMessage}
          path="/chart.html"
          ref={frame}
          title={t('chart.page.title')}
        />
      </View>
      {!isReady && (
        <View pointerEvents="none" style={styles.loader}>
          <Loader size={24} />
        </View>
      )}
      {crosshair && <TradeChartTooltip crosshair={crosshair} deals={props.deals} market={market} />}
    </View>
  );
}

const styles = Styles.create({
  host: { flex: 1, overflow: 'hidden' },
  page: { flex: 1 },
  /** Browsers show an empty page as a white one. */
  loading: { opacity: 0 },
  loader: { ...Styles.absoluteFill, alignItems: 'center', justifyContent: 'center' },
});
