import ChevronDown from 'lucide-react-native/icons/chevron-down';
import ChevronUp from 'lucide-react-native/icons/chevron-up';
import { type Ref, useEffect, useImperativeHandle, useState } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { MarketPairName } from '#/features/markets/components/market/MarketPairName';
import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import { marketIntoTradeMode } from '#/features/markets/core/market/marketTradeMode';
import { TradeMode } from '#/features/markets/core/market/TradeMode';
import {
  Icon,
  Pressable,
  Styles,
  SvgKxt,
  Text,
  useStore,
  useStyles,
  useTheme,
} from '#/shared/designSystem';
import { useTranslation } from '#/shared/localization/useTranslation';
import type { TradeChartMessage } from '../../core/chart/bridge/TradeChartMessage';
import { useMarketInterval } from '../../core/chart/interval/useMarketInterval';
import { TradeChartOrderSurface } from '../../core/chartOrder/TradeChartOrder';
import { tradeChartOrderStoreActions } from '../../core/chartOrder/tradeChartOrderStore';
import { useTradeChartOrderEnabled } from '../../core/chartOrder/useTradeChartOrderEnabled';
import { tradeStore } from '../../core/store/tradeStore';
import { TradeCaptureViewMode } from '../../utils/analytics/tradeCaptureSources';
import { NO_VOLUME, TVWebView } from '../chart/TVWebView';
import { useChartUserPositions } from './useChartUserPositions';
import { useTradeChartOrder } from './useTradeChartOrder';
import { useTradeChartPage } from './useTradeChartPage';

type ChartPreviewProps = {
  /** For screens whose form takes no single price. */
  isReadOnly?: boolean;
  market: MarketMeta;
  ref?: Ref<{ hide: () => void }>;
  style?: StyleProp<ViewStyle>;
  styleBody?: StyleProp<ViewStyle>;
  styleHeader?: StyleProp<ViewStyle>;
};

/** What is seen of the preview while it is closed. */
export const CHART_PREVIEW_HEADER_HEIGHT = 44;

/** A small chart below an order form; a price picked on it goes into the form. */
export function ChartPreview({
  isReadOnly,
  market,
  ref,
  style,
  styleBody,
  styleHeader,
}: ChartPreviewProps) {
  const { t } = useTranslation();
  const styles = useStyles(sheet);
  const [isOpen, setIsOpen] = useState(false);
  useImperativeHandle(ref, () => ({ hide: () => setIsOpen(false) }));
  return (
    <View style={style} testID="ChartPreview">
      <Pressable
        aria-expanded={isOpen}
        isControl
        onPress={() => setIsOpen(!isOpen)}
        style={[styles.header, styleHeader]}
        testID="ChartPreview/header"
      >
        <View style={styles.title}>
          <MarketPairName color="textHead" font="InterMedium" market={market} />
          <Text>{t('chart.type.chart')}</Text>
        </View>
        <Icon Icon={isOpen ? ChevronDown : ChevronUp} color="iconSecondary" size={20} />
      </Pressable>
      {isOpen && (
        <View style={styleBody}>
          <PreviewChart isReadOnly={isReadOnly} market={market} />
        </View>
      )}
    </View>
  );
}

function PreviewChart({ isReadOnly, market }: Pick<ChartPreviewProps, 'isReadOnly' | 'market'>) {
  const { color } = useTheme();
  const chartStyle = useStore(tradeStore, (state) => state.chartStyle);
  const interval = useMarketInterval(market.market);
  const isOrdering = useTradeChartOrderEnabled() && !isReadOnly;
  const page = useTradeChartPage();
  const { turn, tvRef } = page;
  const positions = useChartUserPositions(market, { canCancel: false, turn, tvRef });
  const order = useTradeChartOrder({
    isEnabled: isOrdering,
    market,
    mode: marketIntoTradeMode(market, TradeMode.Spot),
    surface: TradeChartOrderSurface.Preview,
    turn,
    tvRef,
    viewMode: TradeCaptureViewMode.Vertical,
  });
  useEffect(() => () => tradeChartOrderStoreActions().clear(TradeChartOrderSurface.Preview), []);
  const handleEvent = (message: TradeChartMessage) => {
    if (order.onEvent(message)) return true;
    page.onEvent(message);
    positions.onEvent(message);
    return false;
  };
  return (
    <View style={previewStyles.chart}>
      <TVWebView
        chartStyle={chartStyle}
        colorConfig={{ background: color.bg, grid: color.buttonSecondary }}
        hasCrosshairMenu={isOrdering}
        interval={interval}
        market={market}
        onChartReady={page.onChartReady}
        onEvent={handleEvent}
        studiesOverrides={NO_VOLUME}
        tvRef={tvRef}
      />
      <View pointerEvents="none" style={previewStyles.watermark}>
        <SvgKxt height={20} mainColor={color.bgLayer3} width={20} />
      </View>
    </View>
  );
}

const previewStyles = Styles.create({
  chart: { height: 200, width: '100%' },
  watermark: { bottom: 36, left: 8, opacity: 0.5, position: 'absolute' },
});

const sheet = Styles.create(({ theme: { color } }) => ({
  header: {
    alignItems: 'center',
    borderBottomWidth: 1,
    borderColor: color.border,
    borderTopWidth: 1,
    flexDirection: 'row',
    justifyContent: 'space-between',
    minHeight: CHART_PREVIEW_HEADER_HEIGHT,
    paddingHorizontal: 16,
  },
  title: { alignItems: 'center', flexDirection: 'row', gap: 8 },
}));
