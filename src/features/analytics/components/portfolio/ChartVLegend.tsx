/*
 * Draws a legend as a column of rows, in which a dashed line fills the gap between a label and its
 * value. Each row measures that gap when it is laid out and passes the width on to the SVG, so the
 * line appears with the render after the first layout.
 */
import { useState } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import Svg, { Line } from 'react-native-svg';
import { SPACE, Styles, Text, useTheme } from '#/shared/designSystem';

type ChartVLegendItem = { label: string; value: string; color: string; testID?: string };

type LineProps = { color: string; height: number; width: number };

function ChartVLegendLine({ color, height, width }: LineProps) {
  // Centres the stroke in its box: for the height of 1 used below, y is 0.5, so a stroke one unit
  // thick fills the box instead of losing half at the edge.
  const y = height / 2;
  return (
    <Svg height={height} style={Styles.absoluteFill} width={width}>
      <Line stroke={color} strokeDasharray="2 2" x1={0} x2={width} y1={y} y2={y} />
    </Svg>
  );
}

function ChartVLegendRow({ color, label, testID, value }: ChartVLegendItem) {
  const theme = useTheme();
  // Zero until `onLayout` reports the real width, so the line has no length at first.
  const [width, setWidth] = useState(0);
  return (
    <View style={styles.row} testID={testID}>
      <View style={[styles.dot, { backgroundColor: color }]} />
      <Text color="textHead" testID="ChartVLegendRowLabel">
        {label}
      </Text>
      <View onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)} style={styles.line}>
        <ChartVLegendLine color={theme.color.border} height={1} width={width} />
      </View>
      <Text font="InterNumbers" testID="ChartVLegendRowValue">
        {value}
      </Text>
    </View>
  );
}

type ChartVLegendProps = { data: ChartVLegendItem[]; style?: StyleProp<ViewStyle> };

/** What the colours of a chart stand for, one below the other. */
export function ChartVLegend({ data, style }: ChartVLegendProps) {
  // Labels are the keys, so two items of one legend must not share a label.
  return (
    <View style={[styles.legend, style]}>
      {data.map((item) => (
        <ChartVLegendRow key={item.label} {...item} />
      ))}
    </View>
  );
}

const styles = Styles.create({
  legend: { gap: SPACE.s },
  row: { alignItems: 'center', flexDirection: 'row', gap: SPACE.s },
  dot: { borderRadius: 4, height: 8, width: 8 },
  line: { flex: 1, height: 1 },
});
