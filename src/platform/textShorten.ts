/** The browser rounds each part by itself: without room to spare it leaves out one more letter. */
const ROUNDING = 0.25;

let pen: CanvasRenderingContext2D | null = null;

/** How wide the browser’s "…" is in the font of an element, whose `font` is empty where figures are aligned. */
function ellipsisWidth(element: HTMLElement): number {
  pen ??= document.createElement('canvas').getContext('2d');
  if (!pen) return 0;
  const { fontFamily, fontSize, fontWeight, letterSpacing } = getComputedStyle(element);
  pen.font = `${fontWeight} ${fontSize} ${fontFamily}`;
  return pen.measureText('…').width + (Number.parseFloat(letterSpacing) || 0);
}

/**
 * The browser ends a shortened text with "…" after the last whole letter, and leaves what is left of
 * the line empty. Makes the text as narrow as its letters, so that what follows stands right beside it.
 */
export function textShortenedFit(text: unknown): void {
  if (!(text instanceof HTMLElement)) return;
  text.style.width = '';
  const letters = text.firstChild;
  if (!(letters instanceof Text)) return;
  const room = text.getBoundingClientRect().width;
  const range = document.createRange();
  range.selectNodeContents(letters);
  if (range.getBoundingClientRect().width <= room) return;
  const end = ellipsisWidth(text) + ROUNDING;
  let width = 0;
  for (let count = letters.length - 1; count > 0; count -= 1) {
    range.setEnd(letters, count);
    width = range.getBoundingClientRect().width + end;
    if (width <= room) break;
  }
  text.style.width = `${Math.min(width, room)}px`;
}
