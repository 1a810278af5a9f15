/*
 * Draws the coin as one SVG of stacked circles: the glow, the collar in the bar's colour, the
 * edge, the face and a thin ring, with two arrows on top. Later shapes cover earlier ones, so
 * their order matters. The collar and the glow follow the theme, while the coin's own colours are
 * fixed.
 */
import {
  Circle,
  ClipPath,
  Defs,
  LinearGradient,
  Path,
  RadialGradient,
  Rect,
  Stop,
  Svg,
} from 'react-native-svg';
import { useTheme } from '#/shared/designSystem';
import { TAB_BAR_COIN_SIZE } from '#/shared/navigation/tab/tabBarConstants';
import { TAB_BAR_COIN_MIDDLE, TAB_BAR_COIN_RADIUS } from './tabBarStyles';

const SIZE = TAB_BAR_COIN_SIZE;
/**
 * Both the middle of the drawing and the outer radius of the glow. The bar's top edge lies
 * TAB_BAR_COIN_MIDDLE, or 1, above it, which is where the clip cuts the glow off. The arrows don't
 * follow this value: they span 34 to 54 across and 39.5 to 48.5 down, so they are centred only
 * while it is 44.
 */
const CENTER = SIZE / 2;
const INK = '#1d2102';

/** The coin that leads to Convert. Its collar continues the bar; above the bar it glows. */
export function TabBarCoin() {
  const { color, type } = useTheme();
  // The glow starts at the collar's radius and fades to nothing at CENTER.
  const glow = type === 'dark' ? color.accentLime : color.accentBlack;
  return (
    <Svg
      aria-hidden
      fill="none"
      height={SIZE}
      testID="TabBarCoin"
      viewBox={`0 0 ${SIZE} ${SIZE}`}
      width={SIZE}
    >
      <Defs>
        <LinearGradient id="coin-edge" x1="0" x2="0" y1="0" y2="1">
          <Stop offset="0" stopColor="#f6ff8f" />
          <Stop offset="1" stopColor="#8fa004" />
        </LinearGradient>
        <LinearGradient id="coin-face" x1="0.2" x2="0.8" y1="0" y2="1">
          <Stop offset="0" stopColor="#ecff4d" />
          <Stop offset="1" stopColor="#c6dc10" />
        </LinearGradient>
        <RadialGradient id="coin-glow">
          <Stop
            offset={TAB_BAR_COIN_RADIUS / CENTER}
            stopColor={glow}
            stopOpacity={type === 'dark' ? 0.16 : 0.07}
          />
          <Stop offset="1" stopColor={glow} stopOpacity={0} />
        </RadialGradient>
        <ClipPath id="coin-above-bar">
          <Rect height={CENTER - TAB_BAR_COIN_MIDDLE} width={SIZE} />
        </ClipPath>
      </Defs>
      <Circle
        clipPath="url(#coin-above-bar)"
        cx={CENTER}
        cy={CENTER}
        fill="url(#coin-glow)"
        r={CENTER}
      />
      <Circle cx={CENTER} cy={CENTER} fill={color.bgLayer1} r={TAB_BAR_COIN_RADIUS} />
      <Circle cx={CENTER} cy={CENTER} fill="url(#coin-edge)" r={30} />
      <Circle cx={CENTER} cy={CENTER} fill="url(#coin-face)" r={27.5} />
      <Circle cx={CENTER} cy={CENTER} r={22.5} stroke={INK} strokeOpacity={0.16} />
      <Path
        d="M34 39.500h20l-5.500-5.500M54 48.500H34l5.500 5.500"
        stroke={INK}
        strokeLinecap="round"
        strokeLinejoin="round"
        strokeWidth={3.2}
      />
    </Svg>
  );
}
