/*
 * Draws a level as an SVG square: a gradient from the level's colour pair, a faint hexagon over it
 * and the number on top. The level is first brought to one that has colours, and both the gradient
 * and the number follow from that.
 */
import { useId } from 'react';
import Svg, { Defs, LinearGradient, Path, Rect, Stop, Text } from 'react-native-svg';
import { useTheme } from '#/shared/designSystem';

/** The two colours of each level's picture, from level 0 to the top. */
const COLORS = [
  ['#94a3b8', '#475569'],
  ['#d6a06b', '#92501b'],
  ['#5eead4', '#0f766e'],
  ['#4ade80', '#15803d'],
  ['#38bdf8', '#0369a1'],
  ['#60a5fa', '#3730a3'],
  ['#a78bfa', '#5b21b6'],
  ['#e879f9', '#86198f'],
  ['#fb7185', '#9f1239'],
  ['#fbbf24', '#b45309'],
  ['#52525b', '#09090b'],
];

/** A level's picture. One that has none of its own gets the top level's. */
export function VipProgramLevelSquareIcon({ level, size = 32 }: { level: number; size?: number }) {
  // Ids are shared across a web page, so each icon needs its own, or it could be filled with
  // another icon's gradient.
  const id = useId();
  const { font } = useTheme();
  // There are 11 pairs, for levels 0 to 10. Level 12 finds none and becomes 10, in its colours and
  // in its number.
  const shown = COLORS[level] ? level : COLORS.length - 1;
  const [from, to] = COLORS[shown]!;
  return (
    <Svg aria-hidden height={size} viewBox="0 0 32 32" width={size}>
      <Defs>
        <LinearGradient id={id} x2={1} y2={1}>
          <Stop offset={0} stopColor={from} />
          <Stop offset={1} stopColor={to} />
        </LinearGradient>
      </Defs>
      <Rect fill={`url(#${id})`} height={32} rx={8} width={32} />
      <Path d="M16 4l10.4 6v12L16 28 5.6 22V10z" fill="#fff" fillOpacity={0.2} />
      <Text
        fill="#fff"
        fontFamily={font.InterSemiBold}
        fontSize={13}
        textAnchor="middle"
        x={16}
        y={20.6}
      >
        {shown}
      </Text>
    </Svg>
  );
}
