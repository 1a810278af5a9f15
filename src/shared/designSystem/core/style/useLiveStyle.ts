import { type RefObject, useEffectEvent, useLayoutEffect, useRef } from 'react';
import { type ElementStyle, elementStyleSet } from '#/platform/elementStyle';
import type { Live } from '#/shared/other/core/live';

function isSame({ transition: _, ...style }: ElementStyle, drawn: ElementStyle): boolean {
  return Object.entries(style).every(
    ([name, value]) => drawn[name as keyof ElementStyle] === value,
  );
}

/**
 * Keeps a view's style in step with a live value without drawing the view again. The properties must
 * not be in the view's own `style` as well. A transition begins with the first change: the browser
 * would also run it from a view without the first style to one that has it.
 */
export function useLiveStyle<Value>(
  view: RefObject<unknown>,
  live: Live<Value>,
  style: (value: Value) => ElementStyle,
): void {
  const drawn = useRef<{ element: unknown; style: ElementStyle }>(undefined);
  const apply = useEffectEvent(() => {
    const element = view.current;
    const next = style(live.get());
    const last = drawn.current?.element === element ? drawn.current : undefined;
    if (last && isSame(next, last.style)) return;
    elementStyleSet(element, last ? { transition: '', ...next } : { ...next, transition: 'none' });
    drawn.current = { element, style: next };
  });
  // What `style` makes of the value may depend on what was drawn.
  useLayoutEffect(() => apply());
  useLayoutEffect(() => live.listen(() => apply()), [live]);
}
