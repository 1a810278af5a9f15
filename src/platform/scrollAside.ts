import { reducedMotion } from './reducedMotion';

/**
 * Scrolls a view sideways until an element of its content stands in the middle, as far as the
 * content reaches: once all changes at hand are made, so that the browser lays out only once for them.
 */
export function scrollAsideTo(
  scrollView: unknown,
  element: unknown,
  { isAnimated }: { isAnimated: boolean },
): void {
  if (!(scrollView instanceof Element) || !(element instanceof Element)) return;
  queueMicrotask(() => {
    const view = scrollView.getBoundingClientRect();
    const { left, width } = element.getBoundingClientRect();
    const distance = left + width / 2 - (view.left + view.width / 2);
    if (distance === 0) return;
    scrollView.scrollBy({
      left: distance,
      behavior: isAnimated && !reducedMotion() ? 'smooth' : 'instant',
    });
  });
}
