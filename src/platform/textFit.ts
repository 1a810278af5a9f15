const TRIES = 5;

/** Draws a text smaller when it is wider than the line around it, down to `least` of its size. */
export function textFit(text: unknown, least: number): void {
  if (text instanceof HTMLElement && text.parentElement) {
    const line = text.parentElement;
    text.style.zoom = '';
    const room = line.getBoundingClientRect().width;
    // Where letters take whole points only, a slightly smaller text may be as wide as before.
    for (let zoom = 1, tries = 0; zoom > least && tries < TRIES; tries += 1) {
      // Whole points won't do: a text that is a tenth of a point too wide is cut as well.
      const share = room / text.getBoundingClientRect().width;
      if (!(share < 1)) return;
      zoom = Math.max(zoom * share, least);
      text.style.zoom = String(zoom);
    }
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
