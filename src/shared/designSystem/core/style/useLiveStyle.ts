import { type RefObject, useEffectEvent, useLayoutEffect } from 'react';
import { type ElementStyle, elementStyleSet } from '#/platform/elementStyle';
import type { Live } from '#/shared/other/core/live';

/**
 * Keeps a view's style in step with a live value without drawing the view again. The properties must
 * not be in the view's own `style` as well.
 */
export function useLiveStyle<Value>(
  view: RefObject<unknown>,
  live: Live<Value>,
  style: (value: Value) => ElementStyle,
): void {
  const apply = useEffectEvent(() => elementStyleSet(view.current, style(live.get())));
  // What `style` makes of the value may depend on what was drawn.
  useLayoutEffect(() => apply());
  useLayoutEffect(() => live.listen(() => apply()), [live]);
}
