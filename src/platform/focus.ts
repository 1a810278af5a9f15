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
 * Moves the focus into an overlay, unless something inside took it already, so that keys and screen
 * readers go on there. Returns the way to give it back.
 */
export function focusEnter(overlay: unknown): () => void {
  const before = document.activeElement;
  if (overlay instanceof HTMLElement && !overlay.contains(before)) {
    overlay.focus({ preventScroll: true });
  }
  return () => {
    const isElsewhere = document.activeElement !== document.body && document.activeElement !== null;
    if (before instanceof HTMLElement && before.isConnected && !isElsewhere) {
      before.focus({ preventScroll: true });
    }
  };
}
