import { globalStyleAdd } from './globalStyle';
import { type Box, CONTROL, covers, type Point, TEXT_FIELD } from './touchPlaces';

// A finger aims at what was in its place a moment ago. What the page has moved since, because something
// else came, went or found its height, takes no presses until it could be seen where it lies now; nor
// does what has come where it was. `touchShifts.ts` hears of such moves.

export type Move = {
  /** When it began to move, and when it can be pressed again, by the clock of events. */
  since: number;
  end: number;
  /** By how much it has moved; nothing if that isn't known. */
  by?: { x: number; y: number };
  /** For what has come: where something else lay before. */
  place?: Box;
};

/** Milliseconds from a move until what has moved can be pressed. */
const SIGHT = 250;
/** What moves all the time is held back for no longer than that, until it has rested. */
const MOVING_MAX = 1000;

const MARK = 'data-touch-moved';

const moves = new Map<Element, Move>();

/** Notes the moves of which nobody has heard yet. */
let latestNote = () => {};

export function movesFollow(note: () => void): void {
  latestNote = note;
}

export function isMoving(view: Element): boolean {
  return moves.has(view);
}

function moveEnd(view: Element): void {
  moves.delete(view);
  view.removeAttribute(MARK);
}

/** Holds back presses on what has just moved, or has come where something else was. */
export function moveBegin(
  view: Element,
  at: number,
  { by, place }: Pick<Move, 'by' | 'place'>,
): void {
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

/** Whether something else lay under a finger just before it touched. If not, it can be pressed there. */
export function isMovedUnder(point: Point, touchedAt: number): boolean {
  latestNote();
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
