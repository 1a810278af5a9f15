import { eventsListen } from './eventsListen';

/** The scroll view around an element of its content. */
export function scrollerAround(element: Element): Element | null {
  let parent = element.parentElement;
  while (parent && !/auto|scroll/.test(getComputedStyle(parent).overflowY)) {
    parent = parent.parentElement;
  }
  return parent;
}

/** Points from the top of a scroll view's content to an element in it. */
export function placeInScrollView(element: unknown, scrollView: unknown): number {
  if (!(element instanceof Element) || !(scrollView instanceof Element)) return 0;
  const { top } = element.getBoundingClientRect();
  return top - scrollView.getBoundingClientRect().top + scrollView.scrollTop;
}

/**
 * Calls `onNear` whenever an element comes within `share` of the height of the scroll view around
 * it, and at once when it is there already. Returns the way to stop.
 */
export function nearViewListen(element: unknown, share: number, onNear: () => void): () => void {
  if (!(element instanceof Element) || typeof IntersectionObserver === 'undefined') return () => {};
  const margin = `${Math.round(share * 100)}%`;
  const observer = new IntersectionObserver(
    (entries) => {
      if (entries.at(-1)?.isIntersecting) onNear();
    },
    { root: scrollerAround(element), rootMargin: `${margin} 0px ${margin} 0px` },
  );
  observer.observe(element);
  return () => observer.disconnect();
}

/**
 * Tells which part of a long element is in sight or near it, in points from its top: at once, and
 * whenever a further part comes near. Returns the way to stop.
 */
export function partNearListen(
  element: unknown,
  onChange: (part: { top: number; bottom: number }) => void,
): () => void {
  if (!(element instanceof HTMLElement)) return () => {};
  const view = scrollerAround(element);
  if (!(view instanceof HTMLElement)) return () => {};
  let last = { height: 0, top: 0 };
  const look = () => {
    const { top: edge, height } = view.getBoundingClientRect();
    const top = edge - element.getBoundingClientRect().top;
    const isNear = height <= last.height && Math.abs(top - last.top) < height / 2;
    if (height === 0 || isNear) return;
    last = { height, top };
    onChange({ top: top - height, bottom: top + 2 * height });
  };
  look();
  // A phone that is turned shows more, without being scrolled.
  const sizes = new ResizeObserver(look);
  sizes.observe(view);
  const stop = eventsListen(view, { scroll: look }, { passive: true });
  return () => {
    sizes.disconnect();
    stop();
  };
}
