import { reducedMotion } from './reducedMotion';

/**
 * Scrolls a view sideways until an element of its content stands in the middle, as far as the
 * content reaches.
 */
export function scrollAsideTo(
  scrollView: unknown,
  element: unknown,
  { isAnimated }: { isAnimated: boolean },
): void {
  if (!(scrollView instanceof Element) || !(element instanceof Element)) return;
  const view = scrollView.getBoundingClientRect();
  const { left, width } = element.getBoundingClientRect();
  const distance = left + width / 2 - (view.left + view.width / 2);
  if (distance !== 0) {
    scrollView.scrollBy({
      left: distance,
      behavior: isAnimated && !reducedMotion() ? 'smooth' : 'instant',
    });
  }
}
