import { type RefObject, useEffect } from 'react';
import { focusFollow, focusPlaceAdd } from '#/platform/focus';
import { pageTitleTake } from '#/platform/pageTitle';
import type { StackMotionRole } from './useStackMotion';

/** Moves the focus to a screen that has come, or come back, and calls the page by it. */
export function useSceneFocus(
  view: RefObject<unknown>,
  isFocused: boolean,
  role: StackMotionRole | undefined,
): void {
  useEffect(() => focusPlaceAdd(view.current), [view]);
  useEffect(() => {
    // Once the motion is over: it stutters when anything else is done meanwhile.
    if (role === 'enter' || role === 'uncovered') return focusFollow;
  }, [role]);
  useEffect(() => (isFocused ? pageTitleTake(view.current) : undefined), [isFocused, view]);
}
