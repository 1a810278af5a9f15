/*
 * Draws the icon as a vector on a square of 116 units. The caller's props are spread last and so
 * win over the defaults: the update prompt passes 80 by 80, and the view box scales the drawing
 * down.
 */
import { G, Path, Rect, Svg, type SvgProps } from 'react-native-svg';

/** The app's icon, as the phone shows it. */
export function SvgUpdateLogo(props: SvgProps) {
  // The border's rectangle is inset by 0.5 so that its stroke of 1 stays inside the 116 units.
  return (
    <Svg fill="none" height={116} viewBox="0 0 116 116" width={116} {...props}>
      <Rect fill="#181834" height={116} rx={24} width={116} />
      <G transform="translate(17.5 16.5) scale(1.6875)">
        <Path
          d="M5 7c1.200 7.600 5.500 11.500 12 12.600L14.500 24l3.800 13.200L24 42l5.700-4.800L33.500 24 31 19.600C37.500 18.500 41.800 14.600 43 7c-3.600 3.700-8 5.400-13.400 5.400H18.400C13 12.400 8.600 10.700 5 7Z"
          fill="#fff"
        />
        <Path
          d="M19.500 25.500 22 28l-2.500.8Zm9 0L26 28l2.500.8ZM21.500 35h5L24 37.200Z"
          fill="#181834"
        />
      </G>
      <Rect
        height={115}
        rx={23.5}
        stroke="#272C46"
        strokeOpacity={0.2}
        width={115}
        x={0.5}
        y={0.5}
      />
    </Svg>
  );
}
