/** Draws what was typed into a field smaller when it has no room, down to `least` of its size. */
export function inputFit(input: unknown, least: number): void {
  if (!(input instanceof HTMLInputElement)) return;
  input.style.zoom = '';
  // Measuring makes the browser lay out the page.
  if (!input.value) return;
  const share = input.clientWidth / input.scrollWidth;
  if (share < 1) input.style.zoom = String(Math.max(share, least));
}

/** Calls `onResize` whenever a field has got another size. Returns the way to stop. */
export function inputResizeListen(input: unknown, onResize: () => void): () => void {
  if (!(input instanceof HTMLInputElement)) return () => {};
  const observer = new ResizeObserver(onResize);
  observer.observe(input);
  return () => observer.disconnect();
}
