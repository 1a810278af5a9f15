/*
 * Shows how a basket is divided, as a ring with a legend beside it. Each share is given a colour
 * once, and the ring and the legend both read that one list, so a slice and its dot match. The
 * ring ignores touch; a press is taken by the legend's rows, and only if the caller passes a
 * handler.
 */
import { View } from 'react-native';
import { TickerIcon } from '#/shared/currency/core/TickerIcon';
import {
  Card,
  Chart,
  type ChartOption,
  type Color,
  colorResolve,
  RADIUS,
  Row,
  SPACE,
  Styles,
  Text,
  useTheme,
} from '#/shared/designSystem';
import type { FormatValue } from '#/shared/localization/formatNumber';
import { formatPercent } from '#/shared/localization/formatPercent';

/**
 * Colours go by position and not by currency, so one ticker can have different colours in two
 * baskets.
 */
const COLORS: Color[] = [
  'accentOrange',
  'accentBlue',
  'accentViolet',
  'accentGreen',
  'accentRose',
  'accentBrown',
  'accentGrey',
];

type BundlesAssetDonutProps = {
  cornerRadius?: number;
  size: number;
  /**
   * ECharts sizes each slice by its part of the sum, so the ring closes even when rounded
   * percentages do not add up to 100.
   */
  slices: { color: Color; percentage: FormatValue }[];
  /**
   * Has to be less than half of `size`, or no hole is left in the ring.
   */
  strokeWidth: number;
};

function BundlesAssetDonut({
  cornerRadius = 4,
  size,
  slices,
  strokeWidth,
}: BundlesAssetDonutProps) {
  const theme = useTheme();
  // The inner radius is given as a percentage of the outer one: a size of 124 and a stroke of 20
  // give (62 - 20) / 62, about 67.7%. The border has the colour bgLayer1 and reads as a gap
  // between slices; a lone slice gets none, as it would show a seam in a full ring.
  const option = (): ChartOption => ({
    animation: false,
    series: {
      type: 'pie',
      radius: [`${((size / 2 - strokeWidth) / (size / 2)) * 100}%`, '100%'],
      label: { show: false },
      silent: true,
      itemStyle: {
        borderColor: theme.color.bgLayer1,
        borderRadius: cornerRadius,
        borderWidth: slices.length > 1 ? 3 : 0,
      },
      data: slices.map(({ color, percentage }) => ({
        itemStyle: { color: colorResolve(color, theme) },
        value: Number(percentage),
      })),
    },
  });
  return <Chart kind="pie" option={option} style={{ height: size, width: size }} />;
}

type BundlesSharesProps = {
  onPress?: (ticker: string) => void;
  shares: { percentage: FormatValue; ticker: string }[];
  title: string;
};

/** A ring of currencies, beside the share of each. */
export function BundlesShares({ onPress, shares, title }: BundlesSharesProps) {
  const theme = useTheme();
  // The colours start over when they run out: the eighth share has index 7, and 7 % 7 is 0, so it
  // is accentOrange again.
  const slices = shares.map((share, index) => ({
    ...share,
    color: COLORS[index % COLORS.length]!,
  }));
  // Without `onPress` a row gets undefined instead of a handler that does nothing. Rows are keyed
  // by ticker, so each ticker may occur just once.
  return (
    <Card>
      <Text variant="h5">{title}</Text>
      <View style={styles.body}>
        <BundlesAssetDonut size={124} slices={slices} strokeWidth={20} />
        <View style={styles.wide}>
          {slices.map(({ color, percentage, ticker }) => (
            <Row key={ticker} onPress={onPress && (() => onPress(ticker))} style={styles.share}>
              <View style={[styles.dot, { backgroundColor: colorResolve(color, theme) }]} />
              <TickerIcon size={20} ticker={ticker} />
              <Row.Label numberOfLines={1} style={styles.wide}>
                {ticker}
              </Row.Label>
              <Text>{formatPercent(percentage)}</Text>
            </Row>
          ))}
        </View>
      </View>
    </Card>
  );
}

const styles = Styles.create({
  body: { alignItems: 'center', flexDirection: 'row', gap: SPACE.xl },
  wide: { flex: 1 },
  share: { gap: SPACE.s },
  dot: { borderRadius: RADIUS.pill, height: 8, width: 8 },
});
