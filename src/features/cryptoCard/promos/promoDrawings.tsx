/*
 * Draws two small pictures as inline SVG, with no state and nothing to load. Both take only a
 * width: the height stays at HEIGHT and the viewBox is 116 by 92, so at width 116 one drawing unit
 * is one layout unit, and at another width the picture is scaled to fit and centred. Fills and
 * strokes come from the design system's palette.
 */
import { Circle, G, Path, Rect, Svg } from 'react-native-svg';
import { COLOR_WHITE, colorByName } from '#/shared/designSystem';

/**
 * Equals the viewBox height written out in both drawings, so change them together.
 */
const HEIGHT = 92;
/**
 * The outline is 90 by 46: 78 of straight edge plus two corners of 6. The arcs of radius 7 cut a
 * notch into each short side, from y 16 to y 30.
 */
const TICKET =
  'M6 0h78a6 6 0 0 1 6 6v10a7 7 0 0 0 0 14v10a6 6 0 0 1-6 6H6a6 6 0 0 1-6-6V30a7 7 0 0 0 0-14V6a6 6 0 0 1 6-6z';

/** Two tickets for a match. */
export function Tickets({ width }: { width: number }) {
  // Later shapes cover earlier ones, so the back ticket comes first. The group turns the front
  // ticket together with its markings, whose coordinates are the ticket's own.
  return (
    <Svg height={HEIGHT} viewBox="0 0 116 92" width={width}>
      <Path d={TICKET} fill={colorByName('sky', '300')} transform="translate(22 8) rotate(12)" />
      <G transform="translate(8 34) rotate(-8)">
        <Path d={TICKET} fill={colorByName('blue', '600')} />
        <Path d="M62 7v32" stroke={COLOR_WHITE} strokeDasharray="3 4" strokeWidth={2} />
        <Circle cx={32} cy={23} fill={COLOR_WHITE} r={13} />
        <Path
          d="M32 16.500l6.200 4.500-2.400 7.300h-7.600L25.800 21zM32 10v6M44 19l-6 2M40 33l-4-5M24 33l4-5M20 19l6 2"
          fill={colorByName('blue', '600')}
          stroke={colorByName('blue', '600')}
          strokeWidth={1.5}
        />
        <Path
          d="M71 14v18M77 14v18M82 14v18"
          stroke={COLOR_WHITE}
          strokeOpacity={0.8}
          strokeWidth={3}
        />
      </G>
    </Svg>
  );
}

/** Two fans in front of the pitch. */
export function FanPhoto({ width }: { width: number }) {
  // Shared by both heads. The hair is drawn after them and has their widths: 34.5 to 51.5 is 43 ±
  // 8.5.
  const skin = colorByName('orange', '200');
  return (
    <Svg height={HEIGHT} viewBox="0 0 116 92" width={width}>
      <Rect
        fill={colorByName('slate', '300')}
        height={76}
        rx={5}
        transform="rotate(9 58 46)"
        width={74}
        x={24}
        y={6}
      />
      <G transform="rotate(-6 58 46)">
        <Rect
          fill={COLOR_WHITE}
          height={80}
          rx={5}
          stroke={colorByName('slate', '200')}
          width={76}
          x={20}
          y={6}
        />
        <Rect fill={colorByName('sky', '300')} height={36} width={64} x={26} y={12} />
        <Rect fill={colorByName('green', '500')} height={22} width={64} x={26} y={46} />
        <Path
          d="M31 68a12 14 0 0 1 24 0zM57 68a13 17 0 0 1 26 0z"
          fill={colorByName('red', '600')}
        />
        <Circle cx={43} cy={45} fill={skin} r={8.5} />
        <Circle cx={70} cy={40} fill={skin} r={9} />
        <Path
          d="M34.500 43a8.500 8.500 0 0 1 17 0zM61 38a9 9 0 0 1 18 0z"
          fill={colorByName('space', '900')}
        />
        <Path
          d="M34 56c6 4 12 4 18 0M60 53c7 4 13 4 20 0"
          fill="none"
          stroke={COLOR_WHITE}
          strokeLinecap="round"
          strokeWidth={4}
        />
        <Path
          d="M40 48c2 2 4 2 6 0M67 43c2 2 4 2 6 0"
          fill="none"
          stroke={colorByName('space', '900')}
          strokeLinecap="round"
          strokeWidth={1.5}
        />
      </G>
    </Svg>
  );
}
