import { type RefObject, useEffect } from 'react';
import { afterPaint } from '#/platform/afterPaint';
import { focusFollow, focusPlaceAdd } from '#/platform/focus';

/** Moves the focus into what lies over the app when it comes, and back when it has gone. */
export function useFocusPlace(view: RefObject<unknown>): void {
  useEffect(() => {
    const end = focusPlaceAdd(view.current);
    focusFollow();
    return () => {
      end();
      // A button that waited for an answer can be pressed again once that is drawn.
      afterPaint(focusFollow);
    };
  }, [view]);
}
