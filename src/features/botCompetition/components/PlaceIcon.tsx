import Svg, { Circle, Path, Text } from 'react-native-svg';
import { useTheme } from '#/shared/designSystem';

/** Gold, silver and bronze: the rim, the face and the figure. */
const METALS = [
  ['#d99a12', '#f8cf4c', '#7a4f00'],
  ['#94a0b2', '#d9dfe8', '#465163'],
  ['#b06a35', '#e5a877', '#63350f'],
];

const STAR = 'm21 22.5 2.3 4.8 5.2.7-3.8 3.6.9 5.2-4.6-2.5-4.6 2.5.9-5.2-3.8-3.6 5.2-.7z';

type PlaceIconProps = { place?: number | null; width?: number; height?: number };

/** The medal of the first three places; every other place gets a plain one with a star. */
export function PlaceIcon({ height = 48, place, width = 42 }: PlaceIconProps) {
  const { color, font } = useTheme();
  const metal = place ? METALS[place - 1] : undefined;
  const [rim, face, figure] = metal ?? [color.iconSecondary, color.bgLayer3, color.iconSecondary];
  return (
    <Svg aria-hidden height={height} viewBox="0 0 42 48" width={width}>
      <Path d="M26 0h11L26 19H15z" fill={metal ? color.accentBlue : rim} opacity={0.6} />
      <Path d="M5 0h11l11 19H16z" fill={metal ? color.accentBlue : rim} />
      <Circle cx={21} cy={30} fill={face} r={16.5} stroke={rim} strokeWidth={3} />
      {metal ? (
        <Text
          fill={figure}
          fontFamily={font.InterSemiBold}
          fontSize={21}
          textAnchor="middle"
          x={21}
          y={37.5}
        >
          {place}
        </Text>
      ) : (
        <Path d={STAR} fill={figure} />
      )}
    </Svg>
  );
}
