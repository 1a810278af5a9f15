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
