let scale: number | undefined;
const listeners = new Set<() => void>();

/** Tells when the user has chosen another text size while the app is open. Returns the way to stop. */
export function textScaleListen(listener: () => void): () => void {
  listeners.add(listener);
  return () => {
    listeners.delete(listener);
  };
}

function probeMake(): void {
  const probe = document.createElement('div');
  probe.style.cssText =
    'font-size:100px;line-height:100px;position:absolute;top:0;visibility:hidden;pointer-events:none';
  probe.ariaHidden = 'true';
  // A text that nobody finds.
  probe.textContent = '\u200b';
  document.body.append(probe);
  const measure = () => {
    const before = scale;
    scale = probe.offsetHeight / 100 || 1;
    if (before !== undefined && scale !== before) for (const listener of listeners) listener();
  };
  measure();
  new ResizeObserver(measure).observe(probe);
}

/**
 * How much larger than designed the browser draws texts: 2 for somebody who reads at 200 %. It enlarges
 * fonts and lines, but no other length; boxes that hold text should grow by themselves (`minHeight`),
 * and what must know its height beforehand multiplies by this.
 */
export function textScale(): number {
  if (scale === undefined) probeMake();
  return scale ?? 1;
}
