/** Points that the middle of one stretch is after that of another, unless it lies wholly within it. */
function outlying(start: number, end: number, viewStart: number, viewEnd: number): number {
  const isWithin = start > viewStart - 1 && end < viewEnd + 1;
  return isWithin ? 0 : (start + end - viewStart - viewEnd) / 2;
}

/**
 * Brings an element to the middle of each scroll view around it that doesn't show it whole. Returns
 * whether any had to move, and could.
 */
export function scrollToElement(element: unknown): boolean {
  if (!(element instanceof Element)) return false;
  let hasMoved = false;
  for (let view = element.parentElement; view; view = view.parentElement) {
    const { overflowX, overflowY } = getComputedStyle(view);
    if (!/auto|scroll/.test(overflowX + overflowY)) continue;
    const { bottom, left, right, top } = element.getBoundingClientRect();
    const sight = view.getBoundingClientRect();
    const { scrollLeft, scrollTop } = view;
    view.scrollLeft += outlying(left, right, sight.left, sight.right);
    view.scrollTop += outlying(top, bottom, sight.top, sight.bottom);
    hasMoved ||= view.scrollLeft !== scrollLeft || view.scrollTop !== scrollTop;
  }
  return hasMoved;
}
