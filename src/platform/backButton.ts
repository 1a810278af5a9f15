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
// spare entries, numbered upwards: a step down is a press. Its own moves lead up, or down only to
// leave, and so are never taken for a press. It moves up only when the spare entries are used up, since
// a press during the move gets lost, and a reload too.

/**
 * Made when the app opens. Chromium stops at them once anything in the page has been pressed; Firefox
 * and WebKit never do, since no press added them.
 */
const OPENING_ENTRIES = 6;
/** Each press in the page adds one more, where every browser stops. */
const PRESS_ENTRIES = 6;

/** The number of the current entry, and of the highest. */
let place = 0;
let top = 0;
/** A press that nobody consumed is on its way down through the entries, and out of the app. */
let isLeaving = false;

function entryAdd(): void {
  place += 1;
  top = place;
  window.history.pushState({ place }, '');
}

function entriesStart(): void {
  const { history } = window;
  place = history.state?.place ?? 0;
  top = place;
  // After a reload they are there. More of them, above those of presses, would be skipped at one Back,
  // which would count as many.
  if (history.state?.place !== undefined) return;
  history.replaceState({ place }, '');
  for (let count = 0; count < OPENING_ENTRIES; count += 1) entryAdd();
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
  else if (steps > 0 && place <= OPENING_ENTRIES && place < top) window.history.go(top - place);
}

/** Whoever presses something in the page stays in the app, also after a Back that was to leave it. */
function onClick({ isTrusted }: MouseEvent): void {
  if (!isTrusted) return;
  isLeaving = false;
  if (place < OPENING_ENTRIES + PRESS_ENTRIES) entryAdd();
}

if (typeof window !== 'undefined') {
  entriesStart();
  window.addEventListener('popstate', onHistoryMove);
  // Inputs and buttons keep their events to themselves, so these are taken on their way down.
  window.addEventListener('click', onClick, { capture: true });
  window.addEventListener('keydown', onKeyDown, { capture: true });
}
