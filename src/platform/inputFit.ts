import { textScale } from './textScale';

/** Room for the caret after the last character, and for letters that are drawn wider than measured. */
const CARET_SHARE = 0.15;

let pen: CanvasRenderingContext2D | null = null;

/** How wide a text is in the font of a field. */
function textWidth(input: HTMLInputElement, text: string): number {
  pen ??= document.createElement('canvas').getContext('2d');
  if (!pen) return 0;
  const { fontFamily, fontSize, fontWeight } = getComputedStyle(input);
  pen.font = `${fontWeight} ${fontSize} ${fontFamily}`;
  // The canvas and the font's size know nothing of large print.
  return (pen.measureText(text).width + CARET_SHARE * Number.parseFloat(fontSize)) * textScale();
}

/** Fields whose text or size may have changed, and the smallest share of their size that each may get. */
const waiting = new Map<HTMLInputElement, number>();

/**
 * Draws what stands in a field, typed or as its hint, smaller when it has no room, down to `least` of
 * its size: before it is seen, but together with all others, since the browser lays out the page
 * whenever a size is read after a change.
 */
export function inputFit(input: unknown, least: number): void {
  if (!(input instanceof HTMLInputElement)) return;
  if (waiting.size === 0) queueMicrotask(waitingFit);
  waiting.set(input, least);
}

function waitingFit(): void {
  const fields = [...waiting];
  waiting.clear();
  for (const [input] of fields) Object.assign(input.style, { minHeight: '', zoom: '' });
  const fits = fields
    .filter(([input, least]) => least < 1 && input.clientWidth > 0)
    .map(([input, least]) => {
      const needed = input.value ? input.scrollWidth : textWidth(input, input.placeholder);
      const zoom = Math.max(input.clientWidth / needed, least);
      return { height: input.clientHeight, input, zoom };
    });
  for (const { height, input, zoom } of fits) {
    // The field around it keeps its height.
    if (zoom < 1) Object.assign(input.style, { minHeight: `${height / zoom}px`, zoom });
  }
}

/** Calls `onResize` whenever a field has got another size. Returns the way to stop. */
export function inputResizeListen(input: unknown, onResize: () => void): () => void {
  if (!(input instanceof HTMLInputElement)) return () => {};
  const observer = new ResizeObserver(onResize);
  observer.observe(input);
  return () => observer.disconnect();
}

const followsItsText = globalThis.CSS?.supports('field-sizing', 'content') ?? true;

/** Makes a field as wide as its text where the browser doesn't by itself, asked with `fieldSizing`. */
export function inputWidthFollow(input: unknown): void {
  if (!(input instanceof HTMLInputElement) || followsItsText) return;
  // A canvas knows nothing of digits that are all of one width.
  const { fontFamily, fontSize, fontVariantNumeric, fontWeight } = getComputedStyle(input);
  const copy = document.createElement('span');
  copy.textContent = input.value || input.placeholder;
  Object.assign(copy.style, { fontFamily, fontSize, fontVariantNumeric, fontWeight });
  Object.assign(copy.style, { position: 'fixed', visibility: 'hidden', whiteSpace: 'pre' });
  document.body.append(copy);
  const { width } = copy.getBoundingClientRect();
  copy.remove();
  input.style.width = `${width + CARET_SHARE * Number.parseFloat(fontSize)}px`;
}
