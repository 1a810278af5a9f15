// A phone's back button as a page knows it: the browser's Back and, for overlays, the Escape key.

/** Returns true when it has consumed the press. */
export type BackButtonHandler = () => boolean | null | undefined;

type Options = {
  /** Overlays are asked before screens, and Escape reaches them too. */
  isOverlay?: boolean;
};

type Entry = { handler: BackButtonHandler; isOverlay: boolean };

let entries: Entry[] = [];

/** Listens to the back button; the handler added last is asked first. Returns the way to stop. */
export function backButtonListen(
  handler: BackButtonHandler,
  { isOverlay = false }: Options = {},
): () => void {
  const entry = { handler, isOverlay };
  entries = [...entries, entry];
  return () => {
    entries = entries.filter((other) => other !== entry);
  };
}

function press(isOverlay: boolean): boolean {
  return entries
    .filter((entry) => entry.isOverlay === isOverlay)
    .toReversed()
    .some(({ handler }) => handler() === true);
}

/** Presses the back button; false when nobody consumed the press. */
export function backButtonPress(): boolean {
  return press(true) || press(false);
}

function onKeyDown(event: KeyboardEvent): void {
  if (event.key === 'Escape' && !event.isComposing && !event.defaultPrevented && press(true)) {
    event.preventDefault();
  }
}

// The browser tells of Back only after it has moved through the history. While anybody listens, the
// move is taken back before they are asked, so that whatever they do next starts from the right
// place; a move that nobody claims is made again. One more entry at the bottom of the history lets
// Back be noticed on the first screen too.

/** Marks that entry for the browsers that can look at other entries than the current one. */
const BOTTOM = 'bottom';

type OwnMove = { kind: 'navigate' | 'restore'; expires: number };

/** Milliseconds; a move that the browser hasn't made by then wasn't possible. */
const OWN_MOVE_WAIT = 3000;

let ownMoves: OwnMove[] = [];
/** Entries that the latest move went forward, or back when negative. */
let latestMove = -1;
/** The user's move that was taken back while listeners are asked about it. */
let claimedMove = 0;

function historyMove(delta: number, kind: OwnMove['kind']): void {
  ownMoves.push({ kind, expires: Date.now() + OWN_MOVE_WAIT });
  History.prototype.go.call(window.history, delta);
}

function historyIsAtBottom(): boolean {
  return window.history.state?.isBottom === true;
}

function onHistoryMove(event: PopStateEvent): void {
  ownMoves = ownMoves.filter(({ expires }) => expires > Date.now());
  const own = ownMoves.shift();
  if (own?.kind === 'navigate') {
    bottomPass(event);
    return;
  }
  if (own?.kind === 'restore') {
    event.stopImmediatePropagation();
    const move = claimedMove;
    claimedMove = 0;
    if (move !== 0 && !backButtonPress()) historyMove(move, 'navigate');
    return;
  }
  if (latestMove > 0) return;
  if (entries.length > 0) {
    event.stopImmediatePropagation();
    claimedMove = latestMove;
    historyMove(-latestMove, 'restore');
  } else {
    bottomPass(event);
  }
}

/** Back from the first screen leads out of the app. */
function bottomPass(event: PopStateEvent): void {
  if (historyIsAtBottom()) {
    event.stopImmediatePropagation();
    historyMove(-1, 'navigate');
  }
}

/** Marks the moves that the page itself makes, so that nobody takes them for the back button. */
function ownMovesWatch(): void {
  const { history } = window;
  history.go = (delta = 0) => historyMove(delta, 'navigate');
  history.back = () => historyMove(-1, 'navigate');
  history.forward = () => historyMove(1, 'navigate');
}

function latestMoveWatch(): void {
  const navigation = window.navigation as Navigation | undefined;
  navigation?.addEventListener('currententrychange', ({ from, navigationType }) => {
    const index = navigation.currentEntry?.index ?? -1;
    if (navigationType === 'traverse' && index >= 0 && from.index >= 0) {
      latestMove = index - from.index;
    }
  });
}

function bottomAdd(): void {
  const { history } = window;
  const navigation = window.navigation as Navigation | undefined;
  const behind = navigation?.entries().slice(0, navigation.currentEntry?.index);
  // A page that was loaded anew keeps its history.
  if (behind?.some((entry) => entry.sameDocument && entry.getState() === BOTTOM)) return;
  const { isBottom: _, ...state } = history.state ?? {};
  history.replaceState({ ...state, isBottom: true }, '');
  navigation?.updateCurrentEntry({ state: BOTTOM });
  history.pushState(state, '');
}

/** Back on the first screen of a fresh tab leads nowhere; whoever stays goes on where they were. */
function bottomLeave(): void {
  if (historyIsAtBottom()) historyMove(1, 'restore');
}

if (typeof window !== 'undefined') {
  ownMovesWatch();
  latestMoveWatch();
  bottomAdd();
  window.addEventListener('popstate', onHistoryMove, { capture: true });
  window.addEventListener('pointerdown', bottomLeave, { capture: true });
  // Inputs keep their keys to themselves, so this one is taken on its way down.
  window.addEventListener('keydown', onKeyDown, { capture: true });
}
