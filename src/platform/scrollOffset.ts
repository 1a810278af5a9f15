/** Tells how far a scroll view is scrolled down, whenever it moves. Returns the way to stop. */
export function scrollOffsetListen(
  scrollView: unknown,
  onScroll: (offset: number) => void,
): () => void {
  if (!(scrollView instanceof Element)) return () => {};
  const tell = () => onScroll(scrollView.scrollTop);
  scrollView.addEventListener('scroll', tell, { passive: true });
  return () => scrollView.removeEventListener('scroll', tell);
}

/** How far a scroll view has been scrolled down. */
export function scrollOffsetGet(scrollView: unknown): number {
  return scrollView instanceof Element ? scrollView.scrollTop : 0;
}

/** Moves what a scroll view shows, at once and also under a finger. */
export function scrollOffsetMove(scrollView: unknown, distance: number): void {
  if (scrollView instanceof Element && distance !== 0) scrollView.scrollTop += distance;
}
