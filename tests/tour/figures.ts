// This file runs in the browser, beside the app.

/** A number or a range with its sign, and the currency or unit beside it. Names and addresses with digits are none. */
const FIGURE =
  /(?<![\w.…:]|\w-)[+−-]?[$€£₴]?\d[\d.,\u00a0\u202f]*(?:-\d[\d.,]*)?(?:\s?(?:%|[$€£₴]|[A-Z]{2,}))?(?![\w…]|-\w)/g;

type Box = { bottom: number; left: number; right: number; top: number };
type Line = { box: Box; element: Element; text: string };

const intersects = (a: Box, b: Box, least: number) =>
  Math.min(a.right, b.right) - Math.max(a.left, b.left) > least &&
  Math.min(a.bottom, b.bottom) - Math.max(a.top, b.top) > least;

/** Where letters are drawn: a line's box has room above and below them. */
function inkOf({ bottom, left, right, top }: DOMRect): Box {
  const room = (bottom - top) / 4;
  return { bottom: bottom - room, left, right, top: top + room };
}

const scrolls = (overflow: string) => overflow === 'auto' || overflow === 'scroll';

/** Whether a browser ends the text of an element with "…". It does so when less than half a point is lacking. */
function isShortened(element: Element, textOverflow: string): boolean {
  if (textOverflow !== 'ellipsis') return false;
  if (element.scrollWidth > element.clientWidth + 1) return true;
  // What lies in a box of its own is shortened there, if at all.
  const isText = [...element.querySelectorAll('*')].every(
    (each) => getComputedStyle(each).display === 'inline',
  );
  const range = document.createRange();
  range.selectNodeContents(element);
  return isText && range.getBoundingClientRect().right > element.getBoundingClientRect().right;
}

/** What an element around a text leaves of it. Along an axis that scrolls, all can be seen. */
function clipOf(element: Element): Box | undefined {
  const { display, fontSize, overflowX, overflowY, textOverflow } = getComputedStyle(element);
  if (display === 'inline' || (overflowX === 'visible' && overflowY === 'visible'))
    return undefined;
  const { bottom, left, right, top } = element.getBoundingClientRect();
  const clipsX = !scrolls(overflowX) && overflowX !== 'visible';
  const clipsY = !scrolls(overflowY) && overflowY !== 'visible';
  return {
    bottom: clipsY ? bottom : Infinity,
    left: clipsX ? left : -Infinity,
    right: clipsX
      ? right - (isShortened(element, textOverflow) ? Number.parseFloat(fontSize) / 2 : 0)
      : Infinity,
    top: clipsY ? top : -Infinity,
  };
}

const scrollerOf = (element: Element): Element | null => {
  let at: Element | null = element;
  while (at && !scrolls(getComputedStyle(at).overflowY)) at = at.parentElement;
  return at;
};

/** What all that lies around a text leaves of a box; what can be scrolled to counts as seen. */
function seenOf(box: Box, from: Element, clips: Map<Element, Box | undefined>): Box | undefined {
  const seen = { ...box };
  const free = { x: false, y: false };
  for (let at: Element | null = from; at; at = at.parentElement) {
    if (!clips.has(at)) clips.set(at, clipOf(at));
    const clip = clips.get(at);
    if (!clip) continue;
    if (!free.x) {
      seen.left = Math.max(seen.left, clip.left);
      seen.right = Math.min(seen.right, clip.right);
    }
    if (!free.y) {
      seen.top = Math.max(seen.top, clip.top);
      seen.bottom = Math.min(seen.bottom, clip.bottom);
    }
    if (seen.left >= seen.right || seen.top >= seen.bottom) return undefined;
    free.x ||= clip.right === Infinity;
    free.y ||= clip.bottom === Infinity;
  }
  return seen;
}

const SIDES = ['bottom', 'left', 'right', 'top'] as const;

const isWhole = (box: Box, seen: Box | undefined) =>
  SIDES.every((side) => seen && Math.abs(seen[side] - box[side]) <= 1);

/** What is painted over the middle of a box, and moves with it. */
function coverOf(box: Box, element: Element): Element | undefined {
  const layers = document.elementsFromPoint((box.left + box.right) / 2, (box.top + box.bottom) / 2);
  const own = layers.indexOf(element);
  return layers.slice(0, Math.max(own, 0)).find((layer) => {
    if (element.contains(layer) || layer.contains(element)) return false;
    const { backgroundColor } = getComputedStyle(layer);
    const isPainted = !/^rgba\(.*, 0(\.[0-4]\d*)?\)$|transparent/.test(backgroundColor);
    return isPainted && scrollerOf(layer) === scrollerOf(element);
  });
}

/** Figures of the screen in front that can't be read in full: they are cut or covered. */
export function figureFaults(): string[] {
  const clips = new Map<Element, Box | undefined>();
  const lines: Line[] = [];
  const figures: { boxes: Box[]; element: Element; text: string }[] = [];
  const walker = document.createTreeWalker(document.body, NodeFilter.SHOW_TEXT);
  const range = document.createRange();
  while (walker.nextNode()) {
    const node = walker.currentNode as Text;
    const element = node.parentElement!;
    if (
      !node.data.trim() ||
      element.closest('[inert], script, style') ||
      !element.checkVisibility({ opacityProperty: true, visibilityProperty: true }) ||
      /^rgba\(.*, 0\)$/.test(getComputedStyle(element).color)
    ) {
      continue;
    }
    range.selectNodeContents(node);
    for (const rect of range.getClientRects()) {
      const box = rect.width > 1 && seenOf(inkOf(rect), element, clips);
      if (box) lines.push({ box, element, text: node.data });
    }
    for (const { 0: text, index } of node.data.matchAll(FIGURE)) {
      range.setStart(node, index);
      range.setEnd(node, index + text.length);
      const boxes = [...range.getClientRects()].filter(({ width }) => width > 1).map(inkOf);
      if (boxes.length > 0) figures.push({ boxes, element, text });
    }
  }

  const faults = figures.flatMap(({ boxes, element, text }) => {
    const seen = boxes.map((box) => seenOf(box, element, clips));
    if (!seen.some(Boolean)) return [];
    if (!boxes.every((box, index) => isWhole(box, seen[index])))
      return [`cuts "${text}" of "${element.textContent}"`];
    const beneath = lines.find(
      (line) =>
        line.element !== element &&
        !line.element.contains(element) &&
        !element.contains(line.element) &&
        boxes.some((box) => intersects(box, line.box, 2)) &&
        scrollerOf(line.element) === scrollerOf(element),
    );
    if (beneath) return [`draws "${beneath.text}" over "${text}"`];
    const cover = boxes.map((box) => coverOf(box, element)).find(Boolean);
    return cover ? [`covers "${text}" with "${cover.textContent}"`] : [];
  });
  for (const input of document.querySelectorAll<HTMLInputElement>('input:not([inert] *)')) {
    if (
      input.value.match(FIGURE)?.[0] === input.value &&
      input.checkVisibility() &&
      input.scrollWidth > input.clientWidth + 1
    ) {
      faults.push(`cuts "${input.value}" in its field`);
    }
  }
  return [...new Set(faults)];
}
