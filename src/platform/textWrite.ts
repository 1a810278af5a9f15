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

/** The empty space before the ink of a figure that is set as wide as all others. */
export function textInsetTabular(figure: string, face: Omit<Lettering, 'letterSpacing'>): number {
  const context = document.createElement('canvas').getContext('2d');
  if (!context) return 0;
  context.font = `${face.weight ?? 400} ${face.size}px ${face.family}`;
  const { actualBoundingBoxLeft, width } = context.measureText(figure);
  // A narrow figure stands in the middle of its cell.
  return (textWidthTabular(figure, face) - width) / 2 - actualBoundingBoxLeft;
}
