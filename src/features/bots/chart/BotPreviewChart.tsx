/*
 * Shows a collapsible card that previews a bot's orders on a market chart. Opening it reports the
 * event and sets a flag that mounts the chart. The interval tabs write to the trade store under
 * this market, and the expand button hands the same market and lines to the BotChart screen.
 */
import Maximize2 from 'lucide-react-native/icons/maximize-2';
import { useState } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import type { TradeChartOrderLine } from '#/features/trade/core/chart/bridge/TradeChartOrderLine';
import {
  useMarketInterval,
  useTradeIntervals,
} from '#/features/trade/core/chart/interval/useMarketInterval';
import { tradeStoreActions } from '#/features/trade/core/store/tradeStore';
import { Accordion, ButtonIcon, RADIUS, SPACE, Styles, TabsSimple } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { botCapturePreviewClick } from '../utils/analytics/botCapture';
import { BotOrdersChart } from './BotOrdersChart';

/**
 * One shared array keeps its identity between renders. An inline empty array would be new each
 * time and make BotOrdersChart post again.
 */
const NO_LINES: TradeChartOrderLine[] = [];

type BotIntervalSelectProps = {
  onSelect?: (interval: string) => void;
  style?: StyleProp<ViewStyle>;
  value: string;
};

/** The user's quick intervals, and the current one if it is none of them. */
function BotIntervalSelect({ onSelect, style, value }: BotIntervalSelectProps) {
  // The Set drops a repeated interval: with quick intervals a and b, a value of b gives two tabs,
  // and a value of c gives three.
  const intervals = new Set([...Object.keys(useTradeIntervals()), value]);
  return (
    <View style={[styles.row, style]}>
      <TabsSimple
        onValueChange={(key) => onSelect?.(key)}
        selectedValue={value}
        size="s"
        titleOf={(key) => t(`chart.interval.${key}`)}
        values={[...intervals]}
      />
    </View>
  );
}

type BotPreviewChartProps = {
  market: MarketMeta;
  /** Without them the chart shows no lines. */
  orders: TradeChartOrderLine[] | undefined;
};

/** The orders that a form would place, on a chart that loads when its card is first opened. */
export function BotPreviewChart({ market, orders }: BotPreviewChartProps) {
  const navigation = useNavigation();
  const interval = useMarketInterval(market.market);
  // It never returns to false, so closing the card doesn't remove the chart through this flag.
  const [wasOpened, setWasOpened] = useState(false);
  // Undefined becomes an empty array because BotOrdersChart ignores undefined, which would leave
  // old lines on the chart after the form stops giving orders.
  const lines = orders ?? NO_LINES;
  const handleStateChange = (isOpen: boolean) => {
    // Closing is ignored, but each opening is captured, not just the first.
    if (!isOpen) return;
    setWasOpened(true);
    botCapturePreviewClick({ assets: market.market, error: null });
  };
  // The tools are built at once and only the chart waits for wasOpened. Its box has a fixed
  // height, which holds the place until then and gives the chart a parent to fill.
  const panel = (
    <>
      <View style={styles.tools}>
        <BotIntervalSelect
          onSelect={(next) => tradeStoreActions().setInterval(market.market, next)}
          style={styles.intervals}
          value={interval}
        />
        <ButtonIcon
          accessibilityLabel={t('bots.chart.expand')}
          Icon={Maximize2}
          onPress={() => navigation.navigate('BotChart', { market: market.market, orders: lines })}
          size="s"
          testID="BotPreviewChartExpand"
        />
      </View>
      <View style={styles.chart}>
        {wasOpened && (
          <BotOrdersChart
            background="bgLayer1"
            interval={interval}
            market={market}
            orders={lines}
          />
        )}
      </View>
    </>
  );
  return (
    <Accordion
      onStateChange={handleStateChange}
      panel={panel}
      style={styles.card}
      testID="BotPreviewChart"
    >
      <Accordion.Header style={styles.header} testID="BotPreviewChartHeader">
        <Accordion.Title font="InterMedium">{t('bots.chart.preview')}</Accordion.Title>
      </Accordion.Header>
    </Accordion>
  );
}

const styles = Styles.create({
  card: { borderRadius: RADIUS.m, overflow: 'hidden' },
  header: { minHeight: SPACE.xl },
  row: { flexDirection: 'row' },
  tools: { alignItems: 'center', flexDirection: 'row', gap: SPACE.s, paddingBottom: SPACE.s },
  intervals: { flex: 1 },
  chart: { height: 300, marginBottom: SPACE.m },
});
