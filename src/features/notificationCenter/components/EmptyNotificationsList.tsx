/*
 * Draws the picture for an empty list of notifications: a phone with three blank rows and a round
 * badge with a bell over its upper right corner. Its colours come from the theme.
 */
import Svg, { Circle, Path, Rect } from 'react-native-svg';
import { useTheme } from '#/shared/designSystem';

/** A phone whose list of messages is still empty. */
export function EmptyNotificationsList() {
  const { color } = useTheme();
  // The top edges of the rows, 36 apart; at 26 high they leave gaps of 10. The dots sit at `y +
  // 13`, half a row down. The values also serve as keys, so they must differ.
  const rows = [92, 128, 164];
  return (
    <Svg width={207} height={252} viewBox="0 0 207 252">
      <Rect
        x={34}
        y={18}
        width={139}
        height={216}
        rx={22}
        fill={color.bgLayer1}
        stroke={color.border}
      />
      <Rect x={86} y={30} width={35} height={6} rx={3} fill={color.border} />
      {rows.map((y) => (
        <Rect key={y} x={50} y={y} width={107} height={26} rx={8} fill={color.bgLayer2} />
      ))}
      {rows.map((y) => (
        <Circle key={y} cx={65} cy={y + 13} r={5} fill={color.border} />
      ))}
      <Circle cx={154} cy={58} r={32} fill={color.accentBlue} />
      <Path
        d="M143 65c3-3 3-7 3-11a8 8 0 0 1 16 0c0 4 0 8 3 11zM151 69a3.5 3.5 0 0 0 6 0"
        fill="none"
        stroke={color.accentWhite}
        strokeLinecap="round"
        strokeLinejoin="round"
        strokeWidth={3}
      />
    </Svg>
  );
}
