import { textScaleListen } from './textScale';

const TRIES = 5;
/** A text that is wider than its line by less than this share hangs over a little. */
const OVERHANG = 0.03;

/** Texts whose width may have changed, and the smallest share of their size that each may get. */
const waiting = new Map<HTMLElement, number>();
/** How wide each line was when its text was measured. */
const rooms = new WeakMap<Element, number>();

const widthOf = (element: Element) => element.getBoundingClientRect().width;

/**
 * Draws a text smaller when it is wider than the line around it, down to `least` of its size: before
 * it is seen, but together with all others that have changed, since the browser lays out the page
 * whenever a size is read after a change. A word that has no room even so, such as an address, breaks.
 */
export function textFit(text: unknown, least: number): void {
  if (!(text instanceof HTMLElement)) return;
  if (waiting.size === 0) queueMicrotask(waitingFit);
  waiting.set(text, least);
}

function waitingFit(): void {
  let fits = [...waiting].flatMap(([text, least]) => {
    const line = text.parentElement;
    return line ? [{ least, line, share: 1, text, zoom: 1 }] : [];
  });
  waiting.clear();
  for (const { text } of fits) Object.assign(text.style, { overflowWrap: 'normal', zoom: '' });
  for (const { line } of fits) rooms.set(line, widthOf(line));
  // Where letters take whole points only, a slightly smaller text may be as wide as before: each try
  // takes off a little more.
  for (let tries = 0; fits.length > 0 && tries < TRIES; tries += 1) {
    // Whole points won't do: a text that is a tenth of a point too wide is cut as well.
    for (const fit of fits) {
      // Safari, which lacks this property, measures a zoomed text as if it weren't.
      const zoom = 'currentCSSZoom' in fit.text ? 1 : fit.zoom;
      fit.share = rooms.get(fit.line)! / widthOf(fit.text) / zoom;
    }
    for (const { least, share, text, zoom } of fits) {
      if (zoom <= least && share < 1 - OVERHANG) text.style.overflowWrap = 'break-word';
    }
    fits = fits.filter(({ least, share, zoom }) => share < 1 && zoom > least);
    for (const fit of fits) {
      fit.zoom = Math.max(fit.zoom * fit.share * (1 - tries / 100), fit.least);
      fit.text.style.zoom = String(fit.zoom);
    }
  }
}

/** Of each line, whom to tell of another width. */
const listeners = new Map<Element, Set<() => void>>();
let observer: ResizeObserver | undefined;

function allTell(): void {
  for (const each of listeners.values()) for (const onResize of each) onResize();
}

function observerMake(): ResizeObserver {
  textScaleListen(allTell);
  const page = document.documentElement;
  rooms.set(page, widthOf(page));
  const made = new ResizeObserver((entries) => {
    for (const { target } of entries) {
      const width = widthOf(target);
      if (width === rooms.get(target)) continue;
      rooms.set(target, width);
      if (target === page) allTell();
      else for (const onResize of listeners.get(target) ?? []) onResize();
    }
  });
  // A line that is only as wide as its text doesn't grow by itself when the phone is turned.
  made.observe(page);
  return made;
}

/** The nearest part around a text whose size browsers tell of: that of a part of a line is always 0. */
function lineOf(text: HTMLElement): HTMLElement | null {
  let line = text.parentElement;
  while (line && getComputedStyle(line).display === 'inline') line = line.parentElement;
  return line;
}

/**
 * Calls `onResize` whenever the line around a text, the page or the user's text size has changed. Returns
 * the way to stop.
 */
export function textLineResizeListen(text: unknown, onResize: () => void): () => void {
  const line = text instanceof HTMLElement ? lineOf(text) : null;
  if (!line) return () => {};
  observer ??= observerMake();
  const all = listeners.get(line) ?? new Set();
  listeners.set(line, all.add(onResize));
  observer.observe(line);
  return () => {
    all.delete(onResize);
    if (all.size > 0) return;
    listeners.delete(line);
    observer?.unobserve(line);
  };
}
