/*
 * Loads the margin tiers of a market, turns them into chart data and plots leverage and
 * maintenance margin rate against position size. The outer component chooses between the plot and
 * a loader, an empty note or a retry panel. The plot draws two lines and, while the user points at
 * the chart, lays a tooltip over it. The horizontal axis and the leverage axis hold base-10
 * logarithms, so the tooltip converts in both directions between real amounts and chart
 * coordinates.
 */
import { useState } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import {
  Chart,
  type ChartHover,
  ChartTooltipBox,
  ChartTooltipCell,
  ChartTooltipDot,
  ChartTooltipGuide,
  ChartTooltipOverlay,
  chartTooltipBoxAwayFromPointer,
  Loader,
  ResultSimple,
  SPACE,
  Styles,
  Text,
  useChartHover,
  useTheme,
} from '#/shared/designSystem';
import { formatMoney } from '#/shared/localization/formatAmount';
import { formatLeverage } from '#/shared/localization/formatLeverage';
import { formatMarket } from '#/shared/localization/formatMarket';
import type { FormatValue } from '#/shared/localization/formatNumber';
import { formatRatioAsPercent } from '#/shared/localization/formatPercent';
import { t } from '#/shared/localization/t';
import {
  type TradeMarginChartData,
  tradeMarginChartDataMake,
  tradeMarginChartHover,
} from '../../core/collateral/tradeMarginChart';
import { useTradeMarginChartTiers } from '../../core/collateral/useTradeMarginChartTiers';
import { useViewSize } from '../orderBook/useViewSize';
import { TradePanelFailed } from '../TradePanelFailed';
import { MARGIN_CHART_GRID, marginChartMmrHeight, marginChartOption } from './marginChartOption';

type TradeMarginChartProps = {
  /** In place of the account's. */
  leverage?: number;
  market: MarketMeta;
  style?: StyleProp<ViewStyle>;
};

/** Which leverage and which maintenance margin a futures position gets as it grows. */
export function TradeMarginChart({ leverage, market, style }: TradeMarginChartProps) {
  const { isPending, refetch, tiers } = useTradeMarginChartTiers(market.market, leverage);
  // Stays undefined until there are tiers. Once there is data the plot is shown even if
  // `isPending` is true, because `state` is called only without data.
  const data = tiers && tradeMarginChartDataMake(tiers);
  // The order matters: waiting comes first, then tiers that yielded no chart data count as empty,
  // and only the absence of tiers after loading counts as a failure that can be retried.
  const state = () => {
    if (isPending) return <Loader size={32} />;
    if (tiers) return <TradeMarginChartEmpty />;
    return <TradePanelFailed onRetry={refetch} title={t('trade.collateralBrackets.failed')} />;
  };
  return (
    <View style={[styles.frame, !data && styles.centre, style]} testID="TradeMarginChart">
      {data ? <Plot data={data} market={market} /> : state()}
    </View>
  );
}

export function TradeMarginChartEmpty() {
  return <ResultSimple size="s" title={t('chart.marginChart.empty')} />;
}

type PlotProps = { data: TradeMarginChartData; market: MarketMeta };

function Plot({ data, market }: PlotProps) {
  const theme = useTheme();
  const { hover, onMake } = useChartHover();
  // The measured size of the plot area. The tooltip needs it for its lower edge and for choosing a
  // side, so it isn't drawn before the first layout.
  const { onLayout, size } = useViewSize();
  return (
    <>
      <View style={styles.legend}>
        <Key color={theme.color.accentBlue} text={t('chart.marginChart.leverage')} />
        <Key color={theme.color.accentOrange} text={t('chart.marginChart.mmr')} />
      </View>
      <View onLayout={onLayout} style={styles.plot}>
        <Chart
          accessibilityLabel={t('chart.marginChart.label', { market: formatMarket(market.market) })}
          onMake={onMake}
          option={() => marginChartOption(data, theme)}
          style={Styles.absoluteFill}
        />
        {hover && size && <Pointer data={data} hover={hover} market={market} size={size} />}
      </View>
      <Text style={styles.caption} variant="body-xs">
        {t('trade.collateralBrackets.card.bracket', { ticker: market.moneyTicker })}
      </Text>
    </>
  );
}

function Key({ color, text }: { color: string; text: string }) {
  return (
    <View style={styles.key}>
      <View style={[styles.stroke, { backgroundColor: color }]} />
      <Text variant="body-xs">{text}</Text>
    </View>
  );
}

type PointerProps = PlotProps & { hover: ChartHover; size: { height: number; width: number } };

/** Until it is measured. */
const BOX_SIZE = { height: 96, width: 200 };
const BOX_GAP = 12;

function Pointer({ data, hover, market, size }: PointerProps) {
  // Starts from the estimate and is replaced through `onSize` once the box has been laid out,
  // after which the position is computed again. The hook must stay above the early return below,
  // since hooks have to run in the same order on every render.
  const [boxSize, setBoxSize] = useState(BOX_SIZE);
  // The hovered horizontal value is a logarithm, so it is raised back to an amount: 4 on the axis
  // means 10 ** 4 = 10000. No tooltip is shown when there is nothing to report for that amount.
  const info = tradeMarginChartHover(data, 10 ** hover.value[0]);
  if (!info) return null;

  // The guide and both dots are placed from `info.notional`, not from the raw pointer position, so
  // they stand at the size that the figures in the box describe.
  const at = Math.log10(info.notional);
  const [x, leverageY] = hover.toPixel([at, Math.log10(info.leverage)]);
  // The rate is drawn on the right-hand axis, while `toPixel` is given points in units of the
  // leverage axis. The rate is therefore first converted to the leverage-axis value of equal
  // height: one halfway up its own axis becomes the midpoint of the leverage range.
  const [, mmrY] = hover.toPixel([at, marginChartMmrHeight(data, info.mmr)]);
  const { top } = MARGIN_CHART_GRID;
  // The lower edge of the drawing area: the grid's bottom margin, which holds the axis labels, is
  // taken off the measured height.
  const bottom = size.height - MARGIN_CHART_GRID.bottom;
  // The box goes to the side of the guide with more room. With a width of 360 and a box 200 wide,
  // x = 100 puts its left edge at 100 + 12 = 112, while x = 250 puts it at 250 - 200 - 12 = 38.
  const { boxX, boxY } = chartTooltipBoxAwayFromPointer({
    bottom,
    boxSize,
    pointerY: hover.y,
    top,
    width: size.width,
    x: x < size.width / 2 ? x + BOX_GAP : x - boxSize.width - BOX_GAP,
  });
  const money = (value: FormatValue) => formatMoney(value, market.moneyTicker, { prec: 2 });
  // The keys double as the last part of the translation keys for the cell titles, and their order
  // is the order of the cells in the box. Renaming one requires the matching translation.
  const cells = {
    notional: money(info.notional),
    leverage: formatLeverage(info.leverage),
    initialMargin: money(info.initialMargin),
    maintenanceMargin: money(info.maintenanceMargin),
    mmr: formatRatioAsPercent(info.mmr, { prec: 4 }),
  };
  return (
    <ChartTooltipOverlay>
      <ChartTooltipGuide bottom={bottom} top={top} x={x} />
      <ChartTooltipDot color="accentBlue" x={x} y={leverageY} />
      <ChartTooltipDot color="accentOrange" x={x} y={mmrY} />
      <ChartTooltipBox onSize={setBoxSize} x={boxX} y={boxY}>
        {Object.entries(cells).map(([name, text]) => (
          <ChartTooltipCell
            key={name}
            text={text}
            textColor="textHead"
            title={t(`chart.marginChart.${name}`)}
          />
        ))}
      </ChartTooltipBox>
    </ChartTooltipOverlay>
  );
}

const styles = Styles.create({
  frame: { flexGrow: 1, gap: SPACE.xs, minHeight: 200 },
  centre: { alignItems: 'center', justifyContent: 'center' },
  legend: { flexDirection: 'row', justifyContent: 'space-between', padding: SPACE.s },
  key: { alignItems: 'center', flexDirection: 'row', gap: SPACE.xs },
  stroke: { borderRadius: 1, height: 2, width: 12 },
  plot: { flex: 1 },
  caption: { textAlign: 'center' },
});
