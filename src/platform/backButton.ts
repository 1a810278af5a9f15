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

// The browser tells of Back only after it has moved through the history. So the page stands on a few
// spare entries, numbered upwards: a step down is a press, after which the page climbs to the top
// again. Its own moves lead up, or down only to leave, and so are never taken for a press.

/** So many presses in a row reach a page that is too busy to climb back between them. */
const SPARE_ENTRIES = 4;

/** The number of the current entry, and of the highest. */
let place = 0;
let top = 0;
/** A press that nobody consumed is on its way down through the entries, and out of the app. */
let isLeaving = false;

function sparesAdd(): void {
  const { history } = window;
  isLeaving = false;
  place = history.state?.place ?? 0;
  top = place + SPARE_ENTRIES;
  history.replaceState({ place }, '');
  while (place < top) {
    place += 1;
    history.pushState({ place }, '');
  }
}

/** False as soon as one of the presses isn't consumed. */
function pressTimes(count: number): boolean {
  return count <= 0 || (backButtonPress() && pressTimes(count - 1));
}

function onHistoryMove({ state }: PopStateEvent): void {
  // An entry without a number was made by a link within the page, on top of the others.
  const next: number = state?.place ?? top;
  const steps = place - next;
  place = next;
  isLeaving = steps > 0 && (isLeaving || !pressTimes(steps));
  if (isLeaving) window.history.back();
  else if (place < top) window.history.go(top - place);
}

/** Back on the first screen of a fresh tab leads nowhere; whoever stays needs the entries again. */
function sparesRestore(): void {
  if (place < top) sparesAdd();
}

if (typeof window !== 'undefined') {
  // After a reload too: Chromium may commit it on a lower entry than the one whose state it shows.
  sparesAdd();
  window.addEventListener('popstate', onHistoryMove);
  // Inputs and buttons keep their events to themselves, so these are taken on their way down.
  // The swipe that means Back begins as a touch too, but never ends as one.
  window.addEventListener('pointerup', sparesRestore, { capture: true });
  window.addEventListener('keydown', sparesRestore, { capture: true });
  window.addEventListener('keydown', onKeyDown, { capture: true });
}
