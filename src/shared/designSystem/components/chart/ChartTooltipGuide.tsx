/*
 * Draws a dashed upright line at x, from top to bottom.
 */
import { View } from 'react-native';
import Svg, { Line } from 'react-native-svg';
import { useTheme } from '../../core/style/StyleScope';

export function ChartTooltipGuide({ x, top, bottom }: { x: number; top: number; bottom: number }) {
  const { color } = useTheme();
  // A bottom above the top gives an empty line, not a negative height.
  const height = Math.max(0, bottom - top);
  // The line runs in the middle of a strip 1 wide, which therefore starts half a point before x.
  return (
    <View style={{ left: x - 0.5, position: 'absolute', top }}>
      <Svg height={height} width={1}>
        <Line
          stroke={color.textHead}
          strokeDasharray="4 4"
          strokeOpacity={0.8}
          strokeWidth={1}
          x1={0.5}
          x2={0.5}
          y1={0}
          y2={height}
        />
      </Svg>
    </View>
  );
}
