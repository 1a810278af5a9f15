import { globalStyleAdd } from './globalStyle';

// A finger aims at what was in its place a moment ago. What the page has moved since, because something
// else came, went or found its height, takes no presses until it could be seen where it lies now; nor
// does what has come where it was. Some browsers tell of such moves, after they have drawn them.

export type Point = { clientX: number; clientY: number };
export type Box = Pick<DOMRect, 'left' | 'top' | 'width' | 'height'>;

type Move = {
  /** When it began to move, and when it can be pressed again, by the clock of events. */
  since: number;
  end: number;
  /** By how much it has moved; nothing if that isn't known. */
  by?: { x: number; y: number };
  /** For what has come: where something else lay before. */
  place?: Box;
};

type Shift = PerformanceEntry & {
  sources: { node: Node | null; previousRect: DOMRectReadOnly; currentRect: DOMRectReadOnly }[];
};

/** Milliseconds from a move until what has moved can be pressed. */
const SIGHT = 250;
/** What moves all the time is held back for no longer than that, until it has rested. */
const MOVING_MAX = 1000;
/** Browsers name so many views at the most, the largest first. */
const NAMED_MOST = 5;

/** Whatever a finger can press, also if the keyboard and screen readers pass it by. */
export const CONTROL = ':is([tabindex],a,button):not([role=dialog],[data-scrolls])';
export const TEXT_FIELD = 'input:not([type=checkbox],[type=radio]),textarea';

const MARK = 'data-touch-moved';

const moves = new Map<Element, Move>();

export function covers(box: Box, { clientX, clientY }: Point, slack = 0): boolean {
  const isWithin = (at: number, from: number, size: number) =>
    at >= from - slack && at <= from + size + slack;
  return isWithin(clientX, box.left, box.width) && isWithin(clientY, box.top, box.height);
}

function moveEnd(view: Element): void {
  moves.delete(view);
  view.removeAttribute(MARK);
}

function moveBegin(view: Element, at: number, { by, place }: Pick<Move, 'by' | 'place'>): void {
  const latest = moves.get(view);
  // A busy phone may be late to notice that a view has rested.
  const last = latest && latest.end > at ? latest : undefined;
  const since = last?.since ?? at;
  const move: Move = { since, end: at + SIGHT, place };
  if (by && (!last || last.by)) {
    move.by = { x: by.x + (last?.by?.x ?? 0), y: by.y + (last?.by?.y ?? 0) };
  }
  moves.set(view, move);
  view.toggleAttribute(MARK, at - since < MOVING_MAX);
  setTimeout(() => moves.get(view) === move && moveEnd(view), move.end - performance.now());
}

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

/** The innermost view around all of them. */
function aroundAll(views: Element[]): Element | null {
  let around = views[0]!.parentElement;
  while (around && !views.every((view) => around!.contains(view))) around = around.parentElement;
  return around;
}

/** Of many rows that move the others aren't named: they change their order, too, or were pushed as far. */
function othersNote(rows: Moved[], at: number): void {
  const list = aroundAll(rows.map(({ view }) => view));
  if (!list) return;
  const by = rows[0]!.by;
  if (!by || rows.some((row) => row.by?.x !== by.x || row.by.y !== by.y)) {
    moveBegin(list, at, {});
    return;
  }
  const top = Math.min(...rows.map(({ from }) => from.top));
  for (const other of list.children) {
    const isNamed = rows.some(({ view }) => other.contains(view));
    if (!isNamed && other.getBoundingClientRect().top - by.y >= top) moveBegin(other, at, { by });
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
  for (const { by, view } of moved) moveBegin(view, startTime, { by });
  for (const each of next) {
    if (each && !moves.has(each[0])) moveBegin(each[0], startTime, { place: each[1] });
  }
  if (sources.length < NAMED_MOST) return;
  const scrollerOf = ({ view }: Moved) => view.closest('[data-scrolls]');
  for (const scroller of new Set(moved.map(scrollerOf))) {
    const rows = moved.filter((each) => scrollerOf(each) === scroller);
    if (rows.length > 1) othersNote(rows, startTime);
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
observer?.observe({ type: 'layout-shift' });

/** For a view that is another one now without having moved, as a row that is used again. */
export function changeNote(view: unknown): void {
  if (!(view instanceof Element)) return;
  const note = () => moveBegin(view, performance.now(), {});
  note();
  // From the moment in which it is drawn.
  requestAnimationFrame(note);
}

/** Whether something else lay under a finger just before it touched. If not, it can be pressed there. */
export function isMovedUnder(point: Point, touchedAt: number): boolean {
  shiftsNote(observer?.takeRecords() ?? []);
  for (const [view, { end }] of moves) if (end <= touchedAt) moveEnd(view);
  const under = [...moves].filter(
    ([view]) => view.hasAttribute(MARK) && covers(view.getBoundingClientRect(), point),
  );
  if (under.length === 0) return false;
  for (const [view] of under) view.removeAttribute(MARK);
  const element = document.elementFromPoint(point.clientX, point.clientY);
  const control = element?.matches(TEXT_FIELD) ? null : element?.closest(CONTROL);
  const around = under.filter(([view]) => control && view.contains(control));
  // What moves in a view that moves is named with its whole way.
  const [, move] = around.find(([view]) => around.every(([each]) => each.contains(view))) ?? [];
  if (!control || !move) return false;
  const { height, left, top, width } = control.getBoundingClientRect();
  const { by, place } = move;
  const isOther = place
    ? covers(place, point)
    : !by || !covers({ left: left - by.x, top: top - by.y, width, height }, point);
  if (isOther) for (const [view] of under) view.setAttribute(MARK, '');
  return isOther;
}

globalStyleAdd(
  `[${MARK}],[${MARK}] *{pointer-events:none!important}` +
    `[${MARK}] :is([data-scrolls],[data-touches-at-once] *,${TEXT_FIELD}){pointer-events:auto!important}`,
);
