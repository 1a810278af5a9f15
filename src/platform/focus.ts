import { afterPaint } from './afterPaint';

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

let focusedLatest: EventTarget | null = null;
if (typeof document !== 'undefined') {
  document.addEventListener('focusin', ({ target }) => {
    focusedLatest = target;
  });
}

/** What has the focus, or lost it by being disabled: a button that waits for its overlay's answer. */
function focusOwner(): Element | null {
  const latest = focusedLatest;
  return latest instanceof HTMLElement && latest.matches(':disabled')
    ? latest
    : document.activeElement;
}

/**
 * Moves the focus into an overlay, unless something inside took it already, so that keys and screen
 * readers go on there. Returns the way to give it back.
 */
export function focusEnter(overlay: unknown): () => void {
  const before = focusOwner();
  if (overlay instanceof HTMLElement && !overlay.contains(before)) {
    overlay.focus({ preventScroll: true });
  }
  const giveBack = () => {
    const isElsewhere = document.activeElement !== document.body && document.activeElement !== null;
    if (before instanceof HTMLElement && before.isConnected && !isElsewhere) {
      before.focus({ preventScroll: true });
    }
  };
  // A button that waited is enabled again once the answer is drawn.
  return () => (before?.matches(':disabled') ? afterPaint(giveBack) : giveBack());
}
