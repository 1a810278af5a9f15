import { rowDrawnAt } from './rowOrder';
import { isMoving, type Move, moveBegin, movesFollow } from './touchMoves';
import { type Box, CONTROL } from './touchPlaces';

// Some browsers tell which views they have moved, after they have drawn them. The file follows the first
// screen.

type Shift = PerformanceEntry & {
  sources: { node: Node | null; previousRect: DOMRectReadOnly; currentRect: DOMRectReadOnly }[];
};

/** Browsers name so many views at the most, the largest first. */
const NAMED_MOST = 5;

/** Edges that the screen cuts stand still. */
function distance(from: number[], to: number[]): number {
  const [first = 0, last = 0] = to.map((edge, index) => edge - from[index]!);
  return Math.abs(first) > Math.abs(last) ? first : last;
}

/** What lies now where a view was, and that place. */
function successorFind(view: Element, from: DOMRectReadOnly, y: number): [Element, Box] | null {
  const height = Math.min(Math.abs(y), from.height);
  const top = y > 0 ? from.top : from.bottom - height;
  const place = { left: from.left, top, width: from.width, height };
  let next = document.elementFromPoint(from.left + from.width / 2, top + height / 2);
  if (!next || next.contains(view) || view.contains(next)) return null;
  while (next.parentElement && !next.parentElement.contains(view)) next = next.parentElement;
  // What stands over a view that scrolls has been there before.
  const isBeside = next.parentElement?.closest('[data-scrolls]') === view.closest('[data-scrolls]');
  return isBeside ? [next, place] : null;
}

type Moved = { view: Element; from: DOMRectReadOnly; by: Move['by'] };

/** The innermost view around a row and another one. Two lists may move at the same moment, each in its own way. */
function listOf(row: Element, rows: Element[]): Element | null {
  let around = row.parentElement;
  while (around && !rows.some((other) => other !== row && around!.contains(other))) {
    around = around.parentElement;
  }
  return around;
}

/** Of many rows that move the others aren't named: they change their order, too, or were pushed as far. */
function othersNote(list: Element, rows: Moved[], at: number): void {
  const by = rows[0]!.by;
  if (!by || rows.some((row) => row.by?.x !== by.x || row.by.y !== by.y)) {
    const told = [...list.children].filter((row) => rowDrawnAt(row) !== undefined);
    // Rows above those that change their order stay where they are, and can be pressed.
    const moved = told.filter((row) => rowDrawnAt(row)! > at);
    for (const each of told.length > 0 ? moved : [list]) moveBegin(each, {});
    return;
  }
  const top = Math.min(...rows.map(({ from }) => from.top));
  for (const other of list.children) {
    const isNamed = rows.some(({ view }) => other.contains(view));
    if (!isNamed && other.getBoundingClientRect().top - by.y >= top) moveBegin(other, { by });
  }
}

function shiftNote({ sources, startTime }: Shift): void {
  const moved = sources.flatMap(({ currentRect: to, node, previousRect: from }) => {
    const view = node instanceof Element ? node : node?.parentElement;
    if (!view || view.closest('[inert]')) return [];
    // A figure that has grown moves its neighbour: neither can be pressed by itself.
    if (!view.matches(CONTROL) && !view.querySelector(CONTROL)) return [];
    const x = distance([from.left, from.right], [to.left, to.right]);
    const y = distance([from.top, from.bottom], [to.top, to.bottom]);
    const isKnown = from.width > 0 && (x !== 0 || y !== 0);
    return { view, from, by: isKnown ? { x, y } : undefined };
  });
  const next = moved.map(({ by, from, view }) => by?.y && successorFind(view, from, by.y));
  for (const { by, view } of moved) moveBegin(view, { by });
  for (const each of next) {
    if (each && !isMoving(each[0])) moveBegin(each[0], { place: each[1] });
  }
  if (sources.length < NAMED_MOST) return;
  const views = moved.map(({ view }) => view);
  const lists = views.map((view) => listOf(view, views));
  for (const list of new Set(lists)) {
    const rows = moved.filter((_, index) => lists[index] === list);
    if (list && rows.length > 1) othersNote(list, rows, startTime);
  }
}

function shiftsNote(entries: PerformanceEntry[]): void {
  for (const entry of entries) shiftNote(entry as Shift);
}

/** Whether this browser tells what it has moved. */
export const MOVES_ARE_TOLD =
  typeof PerformanceObserver === 'function' &&
  PerformanceObserver.supportedEntryTypes?.includes('layout-shift') === true;
const observer = MOVES_ARE_TOLD
  ? new PerformanceObserver((list) => shiftsNote(list.getEntries()))
  : null;
if (observer) {
  observer.observe({ type: 'layout-shift' });
  movesFollow(() => shiftsNote(observer.takeRecords()));
}

/** For a view that is another one now without having moved, as a row that is used again. */
export function changeNote(view: unknown): void {
  if (!(view instanceof Element)) return;
  const note = () => moveBegin(view, {});
  note();
  // It counts from the moment in which it is drawn: a second frame begins only then.
  requestAnimationFrame(() => {
    note();
    requestAnimationFrame(note);
  });
}
