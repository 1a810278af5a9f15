/*
 * Draws the logo as vector shapes in one accent colour that follows the theme.
 */
import type { StyleProp, ViewStyle } from 'react-native';
import { Circle, G, Path, Rect, Svg } from 'react-native-svg';
import { useTheme } from '#/shared/designSystem';

/** The mark of the body that supervises the form. */
export function KycVQFLogo({
  height = 40,
  style,
}: {
  /**
   * The width follows from it by the 75 to 13 ratio of the view box: 40 gives about 231.
   */
  height?: number;
  style?: StyleProp<ViewStyle>;
}) {
  const theme = useTheme();
  // Only the accent is chosen here. The tick takes the colour of `bgLayer1`, so on that layer it
  // looks cut out of the square.
  const accent = theme.type === 'dark' ? '#A2C6DE' : '#0066A8';
  return (
    <Svg
      aria-label="VQF"
      height={height}
      style={style}
      viewBox="0 0 75 13"
      width={(height * 75) / 13}
    >
      <Rect fill={accent} height={13} rx={3} width={13} />
      <G fill="none" strokeLinecap="round" strokeLinejoin="round" strokeWidth={1.6}>
        <Path d="m3.6 6.8 2 2 3.8-4.4" stroke={theme.color.bgLayer1} />
        <G stroke={accent}>
          <Path d="m17.5 2.3 3.7 8.4 3.7-8.4M33 8.4l2.6 2.6M39 10.7V2.3h5.4M39 6.5h4.4" />
          <Circle cx={31.4} cy={6.5} r={4.2} />
        </G>
      </G>
    </Svg>
  );
}
