import { eventsListen } from './eventsListen';

/** Points from the end within which a thread counts as read to its end. */
const END_NEAR = 24;

/** Milliseconds between two reports of a moving view. */
const REPORT_PAUSE = 100;

/** Rows that come into view trade their guessed height for the real one within so many frames. */
const SETTLE_FRAMES = 5;

/** Milliseconds in which a glide covers two thirds of what is left of its way. */
const GLIDE_TIME = 90;

/** Views of the way that are seen; the rest of a long one is skipped. */
const GLIDE_VIEWS = 1.5;

/** `fraction` is of the row, or of the view when the row is taller. */
export type ThreadVisibleRow = { index: number; fraction: number };

export type ThreadScroll = {
  /** After the rows have changed. A row that is newly pinned is brought to the top. */
  update: (pinnedRow: unknown, hasNewer: boolean) => void;
  toEnd: () => void;
  /** Brings a row to the middle of the view. */
  toRow: (index: number, isAnimated: boolean) => void;
  visibleRowsGet: () => ThreadVisibleRow[];
  stop: () => void;
};

type ThreadElements = { scroller: unknown; rows: unknown; clearance: unknown };

function visibleRowsOf(scroller: Element, rows: HTMLCollection): ThreadVisibleRow[] {
  const view = scroller.getBoundingClientRect();
  let first = 0;
  let end = rows.length;
  while (first < end) {
    const middle = (first + end) >> 1;
    if (rows[middle]!.getBoundingClientRect().bottom <= view.top) first = middle + 1;
    else end = middle;
  }
  const visible: ThreadVisibleRow[] = [];
  for (let index = first; index < rows.length; index += 1) {
    const { bottom, height, top } = rows[index]!.getBoundingClientRect();
    if (top >= view.bottom) break;
    const shown = Math.min(bottom, view.bottom) - Math.max(top, view.top);
    visible.push({ index, fraction: shown > 0 ? shown / Math.min(height, view.height) : 1 });
  }
  return visible;
}

/** Whether the browser itself keeps the place when something above the view changes its height. */
const isAnchored = globalThis.CSS?.supports('overflow-anchor', 'auto') ?? true;

/** Does the same for other browsers, by the first row in sight. */
function rowAnchorMake(scroller: HTMLElement, rows: HTMLElement) {
  let row: Element | undefined;
  let place = 0;
  const placeGet = (each: Element) =>
    each.getBoundingClientRect().top - scroller.getBoundingClientRect().top + scroller.scrollTop;
  const note = () => {
    if (isAnchored) return;
    row = rows.children[visibleRowsOf(scroller, rows.children)[0]?.index ?? 0];
    if (row) place = placeGet(row);
  };
  const hold = () => {
    if (row?.isConnected) scroller.scrollTop += placeGet(row) - place;
    note();
  };
  return { hold, note };
}

/**
 * Keeps a thread's place: at its end while the reader is there, or with one row at the top. Rows
 * that arrive above the view move nothing in it.
 */
export function threadScrollAttach(
  { scroller, rows, clearance }: ThreadElements,
  behavior: ScrollBehavior,
  onViewChange: (isAtEnd: boolean) => void,
): ThreadScroll | undefined {
  if (!(scroller instanceof HTMLElement && rows instanceof HTMLElement)) return undefined;
  if (!(clearance instanceof HTMLElement)) return undefined;
  let pinned: HTMLElement | undefined;
  let isAtEnd = true;
  let lastTop = 0;
  /** The last row isn't the thread's end, so there is nothing to follow. */
  let hasNewer = false;
  let reportTimer: number | undefined;
  let settleFrame = 0;
  const anchor = rowAnchorMake(scroller, rows);

  const report = () => {
    reportTimer ??= window.setTimeout(() => {
      reportTimer = undefined;
      onViewChange(isAtEnd);
    }, REPORT_PAUSE);
  };
  const isEndNear = () =>
    !hasNewer && scroller.scrollHeight - scroller.scrollTop - scroller.clientHeight < END_NEAR;
  /** To the middle of the view; for the pinned row, to its top. */
  const distanceOf = (row: Element) => {
    const { height, top } = row.getBoundingClientRect();
    const view = scroller.getBoundingClientRect();
    return top - view.top - (row === pinned ? 0 : Math.max(view.height - height, 0) / 2);
  };
  /** Whether there was anywhere to go. */
  const moveBy = (distance: number) => {
    const before = scroller.scrollTop;
    scroller.scrollTop += distance;
    lastTop = scroller.scrollTop;
    isAtEnd = isEndNear();
    return lastTop !== before;
  };
  const settle = (row: Element, frames: number) => {
    moveBy(distanceOf(row));
    if (frames > 0) settleFrame = requestAnimationFrame(() => settle(row, frames - 1));
  };
  /** The way is measured anew in each frame, since rows on it take their real heights. */
  const glide = (row: Element, before: number) => {
    settleFrame = requestAnimationFrame((now) => {
      const distance = distanceOf(row);
      const share = 1 - Math.exp((before - now) / GLIDE_TIME);
      const step = Math.sign(distance) * Math.max(Math.abs(distance) * share, 1);
      if (Math.abs(distance) > 1 && moveBy(step)) glide(row, now);
      else settle(row, SETTLE_FRAMES);
    });
  };
  const bring = (row: Element, isAnimated: boolean) => {
    if (!isAnimated || behavior === 'instant') return settle(row, SETTLE_FRAMES);
    const distance = distanceOf(row);
    const seen = GLIDE_VIEWS * scroller.clientHeight;
    if (Math.abs(distance) > seen) moveBy(distance - Math.sign(distance) * seen);
    glide(row, performance.now());
  };
  const toEnd = () => {
    isAtEnd = true;
    scroller.scrollTop = scroller.scrollHeight;
    lastTop = scroller.scrollTop;
  };
  const layOut = () => {
    const below = pinned
      ? clearance.getBoundingClientRect().top - pinned.getBoundingClientRect().top
      : Number.POSITIVE_INFINITY;
    clearance.style.height = `${Math.max(scroller.clientHeight - below, 0)}px`;
    if (isAtEnd && !pinned) toEnd();
    anchor.hold();
  };
  const placeNote = () => {
    const { scrollTop } = scroller;
    // Only the reader leaves the end; content that grows doesn't.
    isAtEnd = isEndNear() || (isAtEnd && scrollTop >= lastTop);
    lastTop = scrollTop;
    // A browser that keeps the place doesn’t at offset 0.
    if (isAnchored && scrollTop < 1) scroller.scrollTop = 1;
    anchor.note();
    report();
  };

  const sizes = new ResizeObserver(() => {
    layOut();
    report();
  });
  sizes.observe(scroller);
  sizes.observe(rows);
  /** A drag may have begun before the way did, and a mere tap doesn’t end it. */
  const readerTakes = () => cancelAnimationFrame(settleFrame);
  const listenStop = eventsListen(
    scroller,
    { scroll: placeNote, touchmove: readerTakes, wheel: readerTakes },
    { passive: true },
  );
  return {
    toEnd: () => {
      cancelAnimationFrame(settleFrame);
      toEnd();
    },
    toRow: (index, isAnimated) => {
      const row = rows.children[index];
      cancelAnimationFrame(settleFrame);
      if (row) bring(row, isAnimated);
    },
    visibleRowsGet: () => visibleRowsOf(scroller, rows.children),
    update: (row, hasNewerNow) => {
      hasNewer = hasNewerNow;
      if (hasNewer) isAtEnd = false;
      const before = pinned;
      pinned = row instanceof HTMLElement ? row : undefined;
      // One that has gone itself, as a refused message does, leaves the reader where they are.
      if (before?.isConnected && !pinned) isAtEnd = true;
      layOut();
      if (pinned === before) return;
      cancelAnimationFrame(settleFrame);
      if (pinned) bring(pinned, true);
    },
    stop: () => {
      sizes.disconnect();
      clearTimeout(reportTimer);
      cancelAnimationFrame(settleFrame);
      listenStop();
    },
  };
}
