import { type RefObject, useLayoutEffect } from 'react';
import { touchPause } from '#/platform/touchPause';

/** Milliseconds from the first picture of something new until it can be pressed. */
export const TouchPause = {
  /** It has come to rest, and was to be seen on its way. */
  Arrived: 160,
  /** It stands in its place at once, or was there before and has been uncovered. */
  Standing: 300,
  /** It moves in, and has been in its place for a moment. */
  Moving: 500,
  /** It moves in, and what it asks to confirm has been in sight for 600 milliseconds. */
  Confirmation: 800,
};

/** Holds back presses on a view for a moment when it comes, and whenever `shown`, its subject, changes. */
export function useTouchPause(view: RefObject<unknown>, shown: unknown, duration: number) {
  // biome-ignore lint/correctness/useExhaustiveDependencies: it is the change that counts
  useLayoutEffect(() => touchPause(view.current, duration), [view, shown, duration]);
}
