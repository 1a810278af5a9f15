// The on-screen keyboard, which browsers tell of only by shrinking the visible part of the page.

const listeners = new Set<(height: number) => void>();
let height = 0;

/**
 * What of the page lies under the keyboard. A browser that shrinks the page itself leaves nothing
 * covered, and a page that is zoomed in says nothing about the keyboard.
 */
function heightMeasure(): number {
  const viewport = window.visualViewport;
  if (!viewport || viewport.scale > 1.01) return 0;
  const page = document.documentElement.clientHeight;
  return Math.max(0, Math.round(page - viewport.height - viewport.offsetTop));
}

function update(): void {
  const next = heightMeasure();
  if (next !== height) {
    height = next;
    for (const listener of [...listeners]) listener(height);
  }
}

if (typeof window !== 'undefined') {
  window.visualViewport?.addEventListener('resize', update);
  window.visualViewport?.addEventListener('scroll', update);
  window.addEventListener('resize', update);
}

/** Height in points by which the on-screen keyboard covers the page; 0 while it is hidden. */
export function keyboardHeightGet(): number {
  return height;
}

/** Tells every change of the keyboard's height. Returns the way to stop. */
export function keyboardHeightListen(listener: (height: number) => void): () => void {
  listeners.add(listener);
  return () => {
    listeners.delete(listener);
  };
}

/** Takes the focus from the focused input, which hides the keyboard. */
export function keyboardDismiss(): void {
  if (document.activeElement instanceof HTMLElement) document.activeElement.blur();
}
