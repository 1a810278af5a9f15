/** Writes the text of an element that is drawn without one, for texts that change with every frame. */
export function textWrite(element: unknown, text: string): void {
  if (element instanceof HTMLElement) element.textContent = text;
}

type Lettering = { family: string; size: number; weight?: number; letterSpacing?: number };

let ruler: HTMLElement | undefined;

/** The width in points of a line whose figures are all equally wide; a canvas can't set those. */
export function textWidthTabular(
  text: string,
  { family, size, weight = 400, letterSpacing = 0 }: Lettering,
): number {
  if (!ruler) {
    ruler = document.createElement('span');
    ruler.setAttribute('aria-hidden', 'true');
    Object.assign(ruler.style, {
      fontVariantNumeric: 'tabular-nums',
      left: '0',
      pointerEvents: 'none',
      position: 'absolute',
      top: '-9999px',
      visibility: 'hidden',
      whiteSpace: 'pre',
    });
  }
  Object.assign(ruler.style, {
    fontFamily: family,
    fontSize: `${size}px`,
    fontWeight: String(weight),
    letterSpacing: `${letterSpacing}px`,
  });
  ruler.textContent = text;
  document.body.append(ruler);
  const { width } = ruler.getBoundingClientRect();
  ruler.remove();
  return width;
}
