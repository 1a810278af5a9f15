import { pageDistance, pageScrollListen, pageScrollTo } from '#/platform/pageScroll';
import { noop } from '#/shared/other/core/noop';

export type TabPages = ReturnType<typeof tabPagesMake>;

/** Keeps the page in front and the selected page of one pager the same, whichever moves first. */
export function tabPagesMake() {
  const pages = new Map<string, unknown>();
  let scrollView: unknown = null;
  let selected: string | undefined;
  /** The page that the owner was asked for and hasn't answered yet. */
  let asked: string | undefined;
  let onAsk: (tab: string) => void = noop;
  /** A finger or a wheel moved the pages last. Whatever else does, a script say, turns none. */
  let isTaken = false;
  /** On the way to the selected page: those that pass by are nobody's choice. */
  let isFollowing = false;
  let isJumping = false;

  function inFront(): string | undefined {
    let front: string | undefined;
    let least = Number.POSITIVE_INFINITY;
    for (const [tab, page] of pages) {
      const distance = Math.abs(pageDistance(scrollView, page));
      if (distance < least) {
        front = tab;
        least = distance;
      }
    }
    return front;
  }

  function follow(isAnimated: boolean): void {
    if (selected !== undefined && pages.has(selected)) {
      if (isAnimated) isTaken = false;
      isFollowing = isAnimated;
      pageScrollTo(scrollView, pages.get(selected), isAnimated);
    }
  }

  function askForFront(): void {
    const front = inFront();
    if (front !== undefined && front !== selected && front !== asked) {
      asked = front;
      onAsk(front);
    }
  }

  return {
    pageAdd(tab: string, page: unknown): () => void {
      pages.set(tab, page);
      // A page that appears beside the selected one must not push it away.
      follow(false);
      return () => {
        pages.delete(tab);
        queueMicrotask(() => {
          if (scrollView && tab === selected && !pages.has(tab)) askForFront();
        });
      };
    },
    select(tab: string): void {
      const isFirst = selected === undefined;
      const isThere = !isFollowing && inFront() === tab;
      selected = tab;
      asked = undefined;
      if (isFirst || !isThere) follow(!isFirst && !isJumping);
      isJumping = false;
    },
    ask(tab: string, { isAnimated }: { isAnimated: boolean }): void {
      isJumping = !isAnimated;
      onAsk(tab);
    },
    onAskSet(handler: (tab: string) => void): void {
      onAsk = handler;
    },
    listen(view: unknown): () => void {
      scrollView = view;
      const stop = pageScrollListen(view, {
        onTake: () => {
          isTaken = true;
          isFollowing = false;
        },
        onMove: () => {
          if (isTaken && !isFollowing) askForFront();
        },
        onRest: () => {
          isFollowing = false;
          asked = undefined;
          if (inFront() !== selected) follow(true);
        },
      });
      return () => {
        stop();
        scrollView = null;
      };
    },
  };
}
