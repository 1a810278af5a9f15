/*
 * Draws the door and its arrow as one stroked path over a disc that fills the box. The size of 64
 * stands before the props, so a caller can replace it.
 */
import { Circle, Path } from 'react-native-svg';
import { Drawing } from '../icon/Drawing';
import type { DrawingProps } from '../icon/Icon';

/** An arrow that enters a door: signing in is what's missing. */
export function SvgNotAuthorized({ mainColor, accentColor, ...props }: DrawingProps) {
  return (
    <Drawing height={64} viewBox="0 0 64 64" width={64} {...props}>
      <Circle cx={32} cy={32} fill={mainColor} r={32} />
      <Path
        d="M35 22h5a3 3 0 0 1 3 3v14a3 3 0 0 1-3 3h-5M30 38l6-6-6-6M36 32H21"
        stroke={accentColor}
        strokeLinecap="round"
        strokeLinejoin="round"
        strokeWidth={1.5}
      />
    </Drawing>
  );
}
