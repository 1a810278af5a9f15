import { useWindowDimensions } from 'react-native';
import { StyleBreakpoint, useInsets, useStyleBreakpoint } from '#/shared/designSystem';
import { HOME_HEADER_HEIGHT } from '../core/homeConstants';

const TEXTS_HEIGHT = 240;
/** The tab bar with the coin that rises above it. */
const BELOW = 60 + 36;

/** The picture is as wide as the block, but leaves the button in view on a low screen. */
export function useTimelineSizes() {
  const window = useWindowDimensions();
  const { left, right, safeArea } = useInsets();
  if (useStyleBreakpoint() === StyleBreakpoint.Tablet) return { block: 340, picture: 240 };
  const width = Math.min(window.width - left - right, 500);
  const room = window.height - HOME_HEADER_HEIGHT - safeArea.top - TEXTS_HEIGHT - BELOW;
  const picture = Math.max(Math.min(width, room), 160);
  return { block: picture + TEXTS_HEIGHT, picture };
}
