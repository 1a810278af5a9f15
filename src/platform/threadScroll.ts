/** Points from the end within which a thread counts as read to its end. */
const END_NEAR = 24;

export type ThreadScroll = {
  /** After the rows have changed. A row that is newly pinned is brought to the top. */
  update: (pinnedRow: unknown) => void;
  toEnd: () => void;
  stop: () => void;
};

type ThreadElements = { scroller: unknown; rows: unknown; clearance: unknown };

/**
 * Keeps a thread's place: at its end while the reader is there, or with one row at the top. Rows
 * that arrive above the view are left to the browser's scroll anchoring.
 */
export function threadScrollAttach(
  { scroller, rows, clearance }: ThreadElements,
  behavior: ScrollBehavior,
): ThreadScroll | undefined {
  if (!(scroller instanceof HTMLElement && rows instanceof HTMLElement)) return undefined;
  if (!(clearance instanceof HTMLElement)) return undefined;
  let pinned: HTMLElement | undefined;
  let isAtEnd = true;
  let lastTop = 0;

  const toEnd = () => {
    isAtEnd = true;
    scroller.scrollTop = scroller.scrollHeight;
    lastTop = scroller.scrollTop;
  };
  const layOut = () => {
    const below = pinned
      ? rows.getBoundingClientRect().bottom - pinned.getBoundingClientRect().top
      : Number.POSITIVE_INFINITY;
    clearance.style.height = `${Math.max(scroller.clientHeight - below, 0)}px`;
    if (isAtEnd && !pinned) toEnd();
  };
  const placeNote = () => {
    const { clientHeight, scrollHeight, scrollTop } = scroller;
    // Only the reader leaves the end; content that grows doesn't.
    isAtEnd =
      scrollHeight - scrollTop - clientHeight < END_NEAR || (isAtEnd && scrollTop >= lastTop);
    lastTop = scrollTop;
    // A browser anchors nothing at offset 0.
    if (scrollTop < 1) scroller.scrollTop = 1;
  };

  const sizes = new ResizeObserver(layOut);
  sizes.observe(scroller);
  sizes.observe(rows);
  scroller.addEventListener('scroll', placeNote, { passive: true });
  return {
    toEnd,
    update: (row) => {
      const before = pinned;
      pinned = row instanceof HTMLElement ? row : undefined;
      if (before && !pinned) isAtEnd = true;
      layOut();
      if (!pinned || pinned === before) return;
      const distance = pinned.getBoundingClientRect().top - scroller.getBoundingClientRect().top;
      // A scroll view has replaced its element's `scrollTo` with one of other arguments.
      scroller.scroll({ top: scroller.scrollTop + distance, behavior });
    },
    stop: () => {
      sizes.disconnect();
      scroller.removeEventListener('scroll', placeNote);
    },
  };
}
