/** Milliseconds; pages out of sight aren't painted. */
const PAINT_WAIT = 200;

/** Runs something once the browser has shown what is drawn now. Returns the way to prevent it. */
export function afterPaint(run: () => void): () => void {
  let timer = setTimeout(run, PAINT_WAIT);
  const frame = requestAnimationFrame(() => {
    clearTimeout(timer);
    timer = setTimeout(run);
  });
  return () => {
    cancelAnimationFrame(frame);
    clearTimeout(timer);
  };
}
