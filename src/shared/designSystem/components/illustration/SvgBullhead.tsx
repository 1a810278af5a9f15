/*
 * Draws the head as one silhouette in the main colour, with three small triangles in the accent
 * colour laid over it; the order of the paths keeps them visible.
 */
import { Path } from 'react-native-svg';
import { Drawing } from '../icon/Drawing';
import type { DrawingProps } from '../icon/Icon';

/** The app's emblem: the head of a bull, seen from the front. */
export function SvgBullhead({ mainColor, accentColor, ...props }: DrawingProps) {
  // It sets no size of its own, so that is up to the props.
  return (
    <Drawing viewBox="0 0 48 48" {...props}>
      <Path
        d="M5 7c1.200 7.600 5.500 11.500 12 12.600L14.500 24l3.800 13.200L24 42l5.700-4.800L33.500 24 31 19.600C37.500 18.500 41.800 14.600 43 7c-3.600 3.700-8 5.400-13.400 5.400H18.400C13 12.400 8.600 10.700 5 7Z"
        fill={mainColor}
      />
      <Path
        d="M19.500 25.500 22 28l-2.500.8Zm9 0L26 28l2.500.8ZM21.500 35h5L24 37.200Z"
        fill={accentColor}
      />
    </Drawing>
  );
}
