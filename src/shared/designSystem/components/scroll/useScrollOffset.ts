/*
 * Turns a scroll view's offset into a live value, which starts at 0 and is set by a listener that
 * an effect attaches.
 */
import { type RefObject, useEffect, useState } from 'react';
import { scrollOffsetListen } from '#/platform/scrollOffset';
import { type Live, liveMake } from '#/shared/other/core/live';

/** Points that a scroll view is scrolled down. */
export function useScrollOffset(scrollView: RefObject<unknown>): Live<number> {
  // The state initialiser makes it once, so its identity lasts across renders.
  const [offset] = useState(() => liveMake(0));
  useEffect(() => scrollOffsetListen(scrollView.current, offset.set), [scrollView, offset]);
  return offset;
}
