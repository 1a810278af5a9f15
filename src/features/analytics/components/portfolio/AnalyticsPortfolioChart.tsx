/*
 * Draws a donut and a small tooltip that follows the finger. The chart's pointer events go through
 * `onTouch` into the state of the outer component, which looks up the touched slice by name and
 * places the tooltip over the donut. Names therefore have to be unique within `data`, or the
 * tooltip would show the first match.
 */
import { useState } from 'react';
import { View } from 'react-native';
import {
  Chart,
  type ChartInstance,
  type ChartOption,
  hapticPlaySliderMove,
  motion,
  RADIUS,
  SPACE,
  Styles,
  Text,
  useStyles,
  useTheme,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';

/** The tooltip stands this far from the finger, which would hide it. */
const TOOLTIP_OFFSET = { x: 40, y: 85 };

/** `text` is what the tooltip says below the name. */
type Slice = { name: string; value: number; color: string; text: string };

/**
 * The place is the tooltip's upper left corner in the chart's own coordinates, with the offset
 * already taken off.
 */
type Touch = { name: string; x: number; y: number };

/** `label` names the chart for screen readers, where it isn't the portfolio. */
type Slices = { data: Slice[]; label?: string };

function Donut({ data, label, onTouch }: Slices & { onTouch: (touch: Touch | null) => void }) {
  const theme = useTheme();
  // Slice sizes are relative to the sum of the values, so these needn't add up to 100. The border
  // has the background's colour and parts neighbouring slices; a lone slice gets none, since it
  // would show as a cut in the ring.
  const option = (): ChartOption => ({
    series: {
      type: 'pie',
      radius: ['53%', '90%'],
      animation: false,
      avoidLabelOverlap: false,
      label: { position: 'center', show: false },
      itemStyle: { borderColor: theme.color.bgLayer1, borderWidth: data.length > 1 ? 2 : 0 },
      data: data.map(({ color, name, value }) => ({ itemStyle: { color }, name, value })),
    },
  });
  // The handlers stay on the chart instance, so they keep the `onTouch` they were made with. That
  // works because it is a state setter, which React keeps the same between renders.
  const listen = (chart: ChartInstance) => {
    chart.on('mouseover', ({ event, name }) => {
      hapticPlaySliderMove();
      // A touch at 30, 120 puts the tooltip at 0, 35. Only the left side is held at zero: near the
      // top `y` turns negative, and the tooltip rises above the chart instead of sliding under the
      // finger.
      onTouch({
        name,
        x: Math.max(0, (event?.offsetX ?? 0) - TOOLTIP_OFFSET.x),
        y: (event?.offsetY ?? 0) - TOOLTIP_OFFSET.y,
      });
    });
    // Leaving a slice and leaving the whole canvas are separate events; both must clear the touch,
    // or the tooltip could remain.
    chart.on('mouseout', () => onTouch(null));
    chart.on('globalout', () => onTouch(null));
  };
  return (
    <Chart
      accessibilityLabel={label ?? t('analytics.total.portfolio.title')}
      kind="pie"
      onMake={listen}
      option={option}
      style={{ flex: 1 }}
      testID="AnalyticsPortfolioChart"
    />
  );
}

/** A donut whose side is `height`; it names the slice under the finger. */
export function AnalyticsPortfolioChart({ data, height, label }: Slices & { height: number }) {
  const styles = useStyles(sheet);
  const [touch, setTouch] = useState<Touch | null>(null);
  // Looked up anew at each render, so the tooltip shows current amounts. When the data changes and
  // the name is gone, the tooltip disappears even if the touch is still set.
  const slice = data.find(({ name }) => name === touch?.name);
  return (
    <View style={[styles.chart, { height, width: height }]}>
      <Donut data={data} label={label} onTouch={setTouch} />
      {touch && slice && (
        <View
          pointerEvents="none"
          style={[
            styles.tooltip,
            { transform: [{ translateX: touch.x }, { translateY: touch.y }] },
          ]}
          testID="AnalyticsPortfolioTooltip"
        >
          <Text variant="h5">{slice.name}</Text>
          <Text variant="body-s">{slice.text}</Text>
        </View>
      )}
    </View>
  );
}

/**
 * The tooltip is moved by `transform` alone, which is the property that the transition animates,
 * so it glides from slice to slice.
 */
const sheet = Styles.create(({ theme }) => ({
  chart: { alignSelf: 'center' },
  tooltip: {
    backgroundColor: theme.color.bgLayer2,
    borderColor: theme.color.border,
    borderRadius: RADIUS.s,
    borderWidth: 1,
    paddingHorizontal: SPACE.s,
    paddingVertical: SPACE.xs,
    position: 'absolute',
    ...motion({ transitionDuration: '250ms', transitionProperty: 'transform' }),
  },
}));
