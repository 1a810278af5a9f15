import { globalStyleAdd } from './globalStyle';
import { AT_ONCE, type Box, CONTROL, covers, type Point, TEXT_FIELD } from './touchPlaces';

// A finger aims at what was in its place a moment ago. What the page has moved since, because something
// else came, went or found its height, takes no presses until it could be seen where it lies now; nor
// does what has come where it was. `touchShifts.ts` hears of such moves.

export type Move = {
  /** When it began to move, and when it can be pressed again, by the clock of events. */
  since: number;
  end: number;
  /** Not once a finger has found it where it was, nor if it moves all the time. */
  isHeld: boolean;
  /** By how much it has moved; nothing if that isn't known. */
  by?: { x: number; y: number };
  /** For what has come: where something else lay before. */
  place?: Box;
};

/** Milliseconds from a move until what has moved can be pressed. */
export const SIGHT = 250;
/** What moves all the time is held back for no longer than that, until it has rested. */
const MOVING_MAX = 1000;
/** A busy phone may tell so late of a touch, which counts for what was to be seen when it was made. */
const LATE = 1000;

const MARK = 'data-touch-moved';

const moves = new Map<Element, Move>();

/** Notes the moves of which nobody has heard yet. */
let latestNote = () => {};

export function movesFollow(note: () => void): void {
  latestNote = note;
}

export function isMoving(view: Element): boolean {
  return (moves.get(view)?.end ?? 0) > performance.now();
}

function moveEnd(view: Element): void {
  moves.delete(view);
  view.removeAttribute(MARK);
}

function movesHold(held: [Element, Move][], isHeld: boolean): void {
  for (const [view, move] of held) {
    move.isHeld = isHeld;
    view.toggleAttribute(MARK, isHeld && move.end > performance.now());
  }
}

/** Holds back presses on what has just moved, or has come where something else was. */
export function moveBegin(view: Element, { by, place }: Pick<Move, 'by' | 'place'>): void {
  const at = performance.now();
  const latest = moves.get(view);
  const last = latest && latest.end > at ? latest : undefined;
  const since = last?.since ?? at;
  const move: Move = { since, end: at + SIGHT, isHeld: true, place };
  if (by && (!last || last.by)) {
    move.by = { x: by.x + (last?.by?.x ?? 0), y: by.y + (last?.by?.y ?? 0) };
  }
  moves.set(view, move);
  movesHold([[view, move]], at - since < MOVING_MAX);
  const isLatest = () => moves.get(view) === move;
  setTimeout(() => {
    if (!isLatest()) return;
    view.removeAttribute(MARK);
    setTimeout(() => isLatest() && moveEnd(view), LATE);
  }, SIGHT);
}

/** Whether something else lay under a finger just before it touched. If not, it can be pressed there. */
export function isMovedUnder(point: Point, touchedAt: number): boolean {
  latestNote();
  for (const [view, { end }] of moves) if (end <= touchedAt) moveEnd(view);
  const under = [...moves].filter(
    ([view, { isHeld }]) => isHeld && covers(view.getBoundingClientRect(), point),
  );
  if (under.length === 0) return false;
  movesHold(under, false);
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
  if (isOther) movesHold(under, true);
  return isOther;
}

globalStyleAdd(
  `[${MARK}],[${MARK}] *{pointer-events:none!important}` +
    `[${MARK}] ${AT_ONCE}{pointer-events:auto!important}`,
);
