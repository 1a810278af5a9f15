import { globalStyleAdd } from './globalStyle';
import { beginningAwait, beginningOf, headingOf } from './pageTitle';
import { pressHasFinger } from './pressHasFinger';

// Chrome before 102 and iPhones before 15.5 would let what is covered or leaving be pressed.
if (typeof HTMLElement !== 'undefined' && !('inert' in HTMLElement.prototype)) {
  globalStyleAdd('[inert],[inert] *{pointer-events:none!important}');
  Object.defineProperty(HTMLElement.prototype, 'inert', {
    get(this: HTMLElement) {
      return this.hasAttribute('inert');
    },
    set(this: HTMLElement, isInert: boolean) {
      this.toggleAttribute('inert', isInert);
    },
  });
}

/** Properties of a view whose content can be neither focused, pressed nor read aloud. */
export function inertProps(isInert: boolean): object {
  return { inert: isInert };
}

/**
 * A style that takes a view out of sight but not out of the layout. What is merely painted over still
 * shows on paper, where browsers leave backgrounds out, and wherever else they read the page.
 */
export function unseenStyle(isUnseen: boolean): object | undefined {
  return isUnseen ? { visibility: 'hidden' } : undefined;
}

/**
 * The browser neither lays out nor paints the view, but keeps its sizes and scrolled places: nothing
 * has to be measured again when it comes back.
 */
export function restingStyle(isResting: boolean): object | undefined {
  return isResting ? { contentVisibility: 'hidden' } : undefined;
}

/**
 * Tells screen readers that the button around its loader takes no presses. A truly disabled one would
 * lose the focus, and whoever waits for it their place. Returns the way to take that back.
 */
export function buttonBusyMark(loader: unknown): () => void {
  const button = loader instanceof HTMLElement ? loader.closest('button') : null;
  if (button === turnedOff) turnedOff = undefined;
  button?.setAttribute('aria-disabled', 'true');
  return () => button?.removeAttribute('aria-disabled');
}

// Whoever hears the app instead of seeing it is where the focus is. So it follows what comes to the
// front, a screen or an overlay, and returns to the control that was used when that is uncovered.

/** The views that come to the front, each with what had the focus in it last, and then all around that. */
const places = new Map<HTMLElement, HTMLElement[]>();

/** Whether the latest press was a finger's. A field that got the focus then would open the keyboard. */
let isTouched = false;
/** Whether it was a key. */
let isKeyed = false;

/** Whether the app is used by keys at the moment. */
export function keysAreUsed(): boolean {
  return isKeyed;
}

/** Whether somebody who uses the app by keys is in a view. */
export function keysAreIn(view: unknown): boolean {
  return isKeyed && view instanceof HTMLElement && view.contains(document.activeElement);
}

const FIELD = 'input:not([type=checkbox],[type=radio]),textarea';

function isReachable(element: HTMLElement): boolean {
  return element.isConnected && !element.closest('[inert],:disabled');
}

function onFocusIn({ target }: FocusEvent): void {
  const path: HTMLElement[] = [];
  for (let at = target instanceof HTMLElement ? target : null; at; at = at.parentElement) {
    if (places.has(at)) places.set(at, [...path]);
    path.push(at);
  }
}

/**
 * A button that was turned off while it had the focus, as one that sends a code is by its own press.
 * Browsers take the focus from it, and lead whoever listens out of the screen. So it gets that back, and
 * until the focus goes on, it only says that it takes no presses.
 */
let turnedOff: HTMLButtonElement | undefined;

const isOff = (button: HTMLButtonElement) => button.matches('[aria-disabled=true]');

function turnedOffKeep(button: HTMLButtonElement): void {
  if (isTouched || document.activeElement !== document.body || button.closest('[inert]')) return;
  button.disabled = false;
  button.focus({ preventScroll: true });
  turnedOff = button;
}

function turnedOffLeave(): void {
  // A window that is left for another keeps its focus.
  if (!turnedOff || document.activeElement === turnedOff) return;
  turnedOff.disabled = isOff(turnedOff);
  turnedOff = undefined;
}

/** What takes no presses doesn't leave them to the row around it. */
function onClick(event: MouseEvent): void {
  const { target } = event;
  const isWithin = target instanceof Node && turnedOff?.contains(target);
  if (turnedOff && isWithin && isOff(turnedOff)) event.stopImmediatePropagation();
}

/** Whoever used a control that has gone, such as with its row, goes on from what is left around it. */
function restFollow(place: HTMLElement, path: HTMLElement[]): void {
  if (path[0]?.isConnected || places.get(place)?.length !== 0) return;
  places.set(place, path);
  focusFollow();
}

/** What is covered or disabled loses the focus too, but only for the time being. */
function onFocusOut({ relatedTarget, target }: FocusEvent): void {
  const isReached = target instanceof HTMLElement && isReachable(target);
  if (target instanceof HTMLButtonElement && target.disabled) {
    queueMicrotask(() => turnedOffKeep(target));
  } else {
    // It may be going, as with the form that it has sent.
    turnedOffLeave();
  }
  if (relatedTarget || !isReached) return;
  for (const [place, path] of places) {
    if (path[0] !== target) continue;
    places.set(place, []);
    // The browser tells of a control that goes right before it does.
    queueMicrotask(() => restFollow(place, path));
  }
}

if (typeof document !== 'undefined') {
  document.addEventListener('focusin', onFocusIn);
  document.addEventListener('focusout', onFocusOut);
  window.addEventListener('click', onClick, { capture: true });
  const onPointerDown = (event: PointerEvent) => {
    isTouched = event.pointerType === 'touch' && pressHasFinger(event);
    isKeyed = false;
  };
  const onKeyDown = () => {
    isTouched = false;
    isKeyed = true;
  };
  window.addEventListener('pointerdown', onPointerDown, { capture: true });
  window.addEventListener('keydown', onKeyDown, { capture: true });
}

/** Puts the focus on what is no control: it is read aloud, and the first control is one key away. */
export function focusBegin(view: HTMLElement): void {
  // A list that is scrolled by keys stays within their reach.
  if (!view.matches('[tabindex="0"]')) {
    view.tabIndex = -1;
    // Only a control shows that it has the focus.
    view.style.outline = 'none';
  }
  view.focus({ preventScroll: true });
}

/** Leads the focus to what a press has brought within the same screen, such as a form at its lower edge. */
export function focusLead(view: unknown): void {
  if (view instanceof HTMLElement) focusBegin(view);
}

/** A screen whose code is still on its way is told by its heading as soon as that has come. */
function screenEnter(screen: HTMLElement): void {
  const beginning = beginningOf(screen);
  focusBegin(beginning ?? screen);
  if (beginning) return;
  beginningAwait(screen, (late) => {
    if (document.activeElement === screen) focusBegin(late);
  });
}

function placeEnter(place: HTMLElement): void {
  const path = places.get(place) ?? [];
  const [latest] = path;
  // A pressed button may have gone with its row, such as that of a closed position.
  const rest = latest?.isConnected === false ? path.find(isReachable) : undefined;
  // All of a screen says no more than its heading, which may stand above it.
  const isPart = rest && !rest.matches('[data-container=screen]');
  if (latest && isReachable(latest) && !(isTouched && latest.matches(FIELD))) {
    latest.focus({ preventScroll: true });
  } else if (place.matches('[role=dialog]')) {
    // It is called by its title.
    focusBegin(place);
  } else if (isPart && !rest.contains(headingOf(place) ?? place)) {
    focusBegin(rest);
  } else {
    screenEnter(place);
  }
}

/** Moves the focus to the view in front, unless something there has taken it already. */
export function focusFollow(): void {
  const { activeElement: active } = document;
  const isTaken = active instanceof HTMLElement && active !== document.body && isReachable(active);
  const place = [...places.keys()].findLast(isReachable);
  if (place && !isTaken) placeEnter(place);
}

/** Lets a screen or an overlay have the focus whenever it is in front. Returns the way to end that. */
export function focusPlaceAdd(view: unknown): () => void {
  if (!(view instanceof HTMLElement)) return () => {};
  places.set(view, []);
  return () => places.delete(view);
}
