/** Draws a text smaller when it is wider than the line around it, down to `least` of its size. */
export function textFit(text: unknown, least: number): void {
  if (text instanceof HTMLElement && text.parentElement) {
    const line = text.parentElement;
    text.style.zoom = '';
    // Whole points won't do: a text that is a tenth of a point too wide is cut as well.
    const share = line.getBoundingClientRect().width / text.getBoundingClientRect().width;
    if (share < 1) text.style.zoom = String(Math.max(share, least));
  }
}

/** Calls `onResize` whenever the line around a text has got another width. Returns the way to stop. */
export function textLineResizeListen(text: unknown, onResize: () => void): () => void {
  const line = text instanceof HTMLElement ? text.parentElement : null;
  if (!line) return () => {};
  const observer = new ResizeObserver(onResize);
  observer.observe(line);
  return () => observer.disconnect();
}
