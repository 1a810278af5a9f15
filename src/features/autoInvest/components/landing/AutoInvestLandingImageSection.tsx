/*
 * Draws a decorative picture of regular purchases along a changing price, hidden from screen
 * readers. The curve is built once, when the module loads, from the same points that place the
 * markers, so the markers sit exactly on the line.
 */
import { View } from 'react-native';
import Svg, { Circle, Defs, G, LinearGradient, Path, Rect, Stop } from 'react-native-svg';
import { useTheme } from '#/shared/designSystem';

const LANDING_PICTURE_HEIGHT = 387;

/** Purchases at even times, along a price that goes up and down. */
const PURCHASES = [
  [45, 262],
  [105, 214],
  [165, 244],
  [225, 170],
  [285, 196],
  [345, 122],
] as const;

/**
 * The added points at -15 and 405 lie outside the 390 wide view, so the line runs off both edges.
 */
const CURVE = [[-15, 240] as const, ...PURCHASES, [405, 140] as const]
  .map(([x, y], index, points) => {
    // Both control points sit halfway between neighbours, which are 60 apart, so the line is level
    // at each point. From 45,262 to 105,214 this gives C75 262 75 214 105 214.
    const before = points[index - 1];
    return before ? `C${x - 30} ${before[1]} ${x - 30} ${y} ${x} ${y}` : `M${x} ${y}`;
  })
  .join('');

/**
 * Each purchase stacks one bar more than the last: the third has bars at 338, 329 and 320.
 */
export function AutoInvestLandingImageSection() {
  const { accentBlack, accentLime } = useTheme().color;
  return (
    <View aria-hidden style={{ backgroundColor: accentBlack, height: LANDING_PICTURE_HEIGHT }}>
      <Svg height="100%" preserveAspectRatio="xMidYMid slice" viewBox="0 0 390 387" width="100%">
        <Defs>
          <LinearGradient id="autoInvestGlow" x1="0" x2="0" y1="0" y2="1">
            <Stop offset="0" stopColor={accentLime} stopOpacity={0.3} />
            <Stop offset="1" stopColor={accentLime} stopOpacity={0} />
          </LinearGradient>
        </Defs>
        <Path d={`${CURVE}V387H-15z`} fill="url(#autoInvestGlow)" />
        <Path d={CURVE} fill="none" stroke={accentLime} strokeWidth={3} />
        {PURCHASES.map(([x, y], index) => (
          <G key={x}>
            <Path
              d={`M${x} ${y}V340`}
              stroke={accentLime}
              strokeDasharray="2 6"
              strokeOpacity={0.4}
            />
            {PURCHASES.slice(0, index + 1).map(([coin], level) => (
              <Rect
                fill={accentLime}
                height={6}
                key={coin}
                rx={3}
                width={32}
                x={x - 16}
                y={338 - 9 * level}
              />
            ))}
            <Circle cx={x} cy={y} fill={accentBlack} r={13} stroke={accentLime} strokeWidth={3} />
            <Path
              d={`M${x - 5} ${y}h10m-5 -5v10`}
              stroke={accentLime}
              strokeLinecap="round"
              strokeWidth={2.5}
            />
          </G>
        ))}
      </Svg>
    </View>
  );
}
