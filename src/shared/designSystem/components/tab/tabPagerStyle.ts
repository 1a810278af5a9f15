import type { ViewStyle } from 'react-native';

/** The browser itself moves the pages with the finger and lets them rest on a whole one. */
export const pagerStyle = {
  flexGrow: 1,
  overscrollBehaviorX: 'contain',
  scrollSnapType: 'x mandatory',
} as ViewStyle;

export const pageStyle = {
  flexGrow: 1,
  flexShrink: 0,
  // What stands out of a page at its sides must not show on the next one.
  overflowX: 'clip',
  width: '100%',
  scrollSnapAlign: 'start',
  scrollSnapStop: 'always',
} as ViewStyle;

/** As wide as the view: the pages stand beyond its edge. */
export const pagerContentStyle: ViewStyle = { width: '100%' };
