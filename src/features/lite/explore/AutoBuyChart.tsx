/*
 * Draws a fixed picture, not live data: a price curve with dots for purchases and dashed lines
 * down to the lower edge, hidden from screen readers.
 */
import Svg, { Circle, Path } from 'react-native-svg';
import { Styles, useTheme } from '#/shared/designSystem';

const PRICE = 'M0 50C28 50 34 22 62 26S96 62 124 56S158 14 186 20S222 48 250 36S288 8 316 14';
/**
 * These are end points of the curve's segments, which puts the dots on the line: `S96 62 124 56`
 * ends at [124, 56]. Change both together.
 */
const PURCHASES = [
  [62, 26],
  [124, 56],
  [186, 20],
  [250, 36],
];

/** Purchases at even times along a price. */
export function AutoBuyChart() {
  const color = useTheme().color.textHead;
  return (
    <Svg aria-hidden style={styles.chart} viewBox="0 0 316 72">
      <Path d={PRICE} fill="none" stroke={color} strokeWidth={2} />
      {PURCHASES.map(([x = 0, y = 0]) => (
        <Path
          d={`M${x} ${y}V72`}
          key={x}
          stroke={color}
          strokeDasharray="2 4"
          strokeOpacity={0.4}
        />
      ))}
      {PURCHASES.map(([x, y]) => (
        <Circle cx={x} cy={y} fill={color} key={x} r={5} />
      ))}
    </Svg>
  );
}

const styles = Styles.create({
  chart: { alignSelf: 'center', aspectRatio: 316 / 72, maxWidth: 480, width: '100%' },
});
