/*
 * Draws a half-circle gauge with coloured zones, a pointer and a percentage. Zone limits are
 * fractions of the arc from 0 at the left to 1 at the right, and are turned into points of an SVG
 * path. The pointer is a separate square layer laid over the arc and rotated, so that its movement
 * can be animated by a transform. Without a scale a plain grey arc remains.
 */
import { type StyleProp, View, type ViewStyle } from 'react-native';
import Svg, { Circle, Path } from 'react-native-svg';
import { ColorName, colorByName, motion, Styles, Text, useTheme } from '#/shared/designSystem';
import { formatPercent } from '#/shared/localization/formatPercent';
import { GAUGE_DEGREES, type GaugeScale } from '../core/riskScore';

/** Orange would be hard to tell from the red beside it. */
export const GAUGE_YELLOW = colorByName(ColorName.Yellow, '500');

const WIDTH = 210;
const HEIGHT = 120;
/**
 * Serves as both x and y of the centre. The arc's ends therefore lie at y = 105, and the height of
 * 120 leaves 15 units below them for the rounded ends and the pointer.
 */
const CENTRE = WIDTH / 2;
/**
 * Leaves room for the pointer, which is wider than the stroke: 93 + 9 for its radius + 2 for half
 * its outline = 104, just within the 105 from centre to edge.
 */
const RADIUS = 93;
const STROKE = 10;

/**
 * The fallback to 0 catches NaN, which Math.min and Math.max would pass on: a missing value gives
 * 0, and 1.4 gives 1.
 */
const clamp = (fraction: number) => Math.min(Math.max(fraction || 0, 0), 1);

/**
 * Both terms are subtracted because the arc starts at the left and y grows downwards in SVG.
 * Fraction 0 gives about '12 105', 0.5 the top at '105 12', and 1 the right end at '198 105'.
 */
function pointAt(fraction: number): string {
  const angle = Math.PI * fraction;
  return `${CENTRE - RADIUS * Math.cos(angle)} ${CENTRE - RADIUS * Math.sin(angle)}`;
}

/**
 * The flags 0 and 1 ask for the smaller arc, drawn clockwise, which fits since no zone exceeds
 * half a circle.
 */
function arc(from: number, to = 1): string {
  return `M ${pointAt(from)} A ${RADIUS} ${RADIUS} 0 0 1 ${pointAt(to)}`;
}

type RiskScoreChartProps = {
  /** Without it the gauge has no pointer and no figure. */
  marginFraction: GaugeScale | undefined;
  style?: StyleProp<ViewStyle>;
  title: string;
};

/** A half circle from safe to dangerous. Zones that begin beyond its end leave it grey. */
export function RiskScoreChart({ marginFraction: scale, style, title }: RiskScoreChartProps) {
  const { color } = useTheme();
  // A limit that isn't a number fails the comparison too, so the gauge falls back to grey instead
  // of drawing a broken path.
  const isZoned = scale !== undefined && Number(scale.yellowZone) <= 1;
  // With limits 0.6 and 0.8, green runs from 0 to 0.6, yellow to 0.8 and red to the end. A red
  // limit of 1.2 is clamped to 1 and filtered out, so yellow then reaches the end. Green starts at
  // 0 and always stays, which is why the first and last zones can be read below without a check.
  const zones = isZoned
    ? [
        { from: 0, paint: color.accentGreen },
        { from: clamp(Number(scale.yellowZone)), paint: GAUGE_YELLOW },
        { from: clamp(Number(scale.redZone)), paint: color.accentRed },
      ].filter(({ from }) => from < 1)
    : [{ from: 0, paint: color.bgLayer3 }];
  // Brings the degrees to a fraction so that they can be clamped; the dial multiplies back. The
  // pointer thus stops at the ends of the arc.
  const value = clamp(Number(scale?.gaugeValue) / GAUGE_DEGREES);

  // Each zone ends where the next begins; the last has no successor, and the undefined then
  // selects arc's default end of 1. The two circles round off the outer ends in the colours of the
  // first and last zones.
  return (
    <View style={[styles.gauge, style]}>
      <Svg aria-hidden height="100%" viewBox={`0 0 ${WIDTH} ${HEIGHT}`} width="100%">
        {zones.map(({ from, paint }, index) => (
          <Path
            key={paint}
            d={arc(from, zones[index + 1]?.from)}
            fill="none"
            stroke={paint}
            strokeWidth={STROKE}
          />
        ))}
        <Circle cx={CENTRE - RADIUS} cy={CENTRE} fill={zones[0]!.paint} r={STROKE / 2} />
        <Circle cx={CENTRE + RADIUS} cy={CENTRE} fill={zones.at(-1)!.paint} r={STROKE / 2} />
      </Svg>
      {scale && (
        <View style={[styles.dial, { transform: [{ rotate: `${value * GAUGE_DEGREES}deg` }] }]}>
          <Svg aria-hidden height="100%" viewBox={`0 0 ${WIDTH} ${WIDTH}`} width="100%">
            <Circle
              cx={CENTRE - RADIUS}
              cy={CENTRE}
              fill={color.textHead}
              r={STROKE - 1}
              stroke={color.bgLayer1}
              strokeWidth={4}
            />
          </Svg>
        </View>
      )}
      <View style={styles.texts}>
        <Text testID="GaugeValue" variant="h2">
          {formatPercent(scale?.gaugePercent)}
        </Text>
        <Text variant="body-s">{title}</Text>
      </View>
    </View>
  );
}

/**
 * The dial is a square as wide as the gauge, so its middle, about which it rotates, coincides with
 * the centre of the arc. A different aspect ratio would carry the pointer off the arc. The square
 * is taller than the gauge, whose hidden overflow cuts off the rest.
 */
const styles = Styles.create({
  gauge: {
    alignSelf: 'center',
    aspectRatio: WIDTH / HEIGHT,
    maxWidth: 280,
    overflow: 'hidden',
    width: '75%',
  },
  dial: {
    aspectRatio: 1,
    position: 'absolute',
    width: '100%',
    ...motion({ transitionDuration: '500ms', transitionProperty: 'transform' }),
  },
  texts: { alignItems: 'center', bottom: '10%', position: 'absolute', width: '100%' },
});
