/*
 * Draws a round mark centred on a point of the chart, in a colour of the theme.
 */
import { View } from 'react-native';
import { useTheme } from '../../core/style/StyleScope';
import { Styles } from '../../core/style/Styles';
import { colorResolve } from '../../core/theme/colorResolve';
import type { Color } from '../../core/theme/theme';

const RADIUS = 5;

export function ChartTooltipDot({ x, y, color }: { x: number; y: number; color: Color }) {
  // The place is that of the corner: for x = 50 the dot reaches from 45 to 55.
  const place = {
    backgroundColor: colorResolve(color, useTheme()),
    left: x - RADIUS,
    top: y - RADIUS,
  };
  return <View style={[styles.dot, place]} />;
}

const styles = Styles.create({
  dot: { borderRadius: RADIUS, height: 2 * RADIUS, position: 'absolute', width: 2 * RADIUS },
});
