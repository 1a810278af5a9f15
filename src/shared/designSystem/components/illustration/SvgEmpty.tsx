/*
 * Draws the tray in one colour from three paths: a faint body, its outline, and the inner rim. The
 * body comes first so that the lines lie over it.
 */
import { Path } from 'react-native-svg';
import { Drawing } from '../icon/Drawing';
import type { DrawingProps } from '../icon/Icon';

/** An open, empty tray. */
export function SvgEmpty({ mainColor, ...props }: DrawingProps) {
  // Shared by both lines, which set no fill and so stay hollow through the default of `Drawing`.
  const line = {
    stroke: mainColor,
    strokeLinecap: 'round',
    strokeLinejoin: 'round',
    strokeWidth: 2.5,
  } as const;
  return (
    <Drawing viewBox="0 0 64 64" {...props}>
      <Path
        d="M9 36 16.6 18.2A5 5 0 0 1 21.2 15h21.6a5 5 0 0 1 4.6 3.2L55 36v9a5 5 0 0 1-5 5H14a5 5 0 0 1-5-5Z"
        fill={mainColor}
        fillOpacity={0.12}
      />
      <Path
        d="M9 36 16.6 18.2A5 5 0 0 1 21.2 15h21.6a5 5 0 0 1 4.6 3.2L55 36v9a5 5 0 0 1-5 5H14a5 5 0 0 1-5-5Z"
        {...line}
      />
      <Path
        d="M9 36h12.5c1 0 1.9.6 2.3 1.5l.6 1.2c.6 1.4 2 2.3 3.6 2.3h8c1.600 0 3-.9 3.600-2.300l.6-1.200c.4-.9 1.300-1.500 2.300-1.500H55"
        {...line}
      />
    </Drawing>
  );
}
