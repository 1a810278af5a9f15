import { EDITABLE, inputIsFocused } from './focusedInput';
import { reducedMotion } from './reducedMotion';

// The on-screen keyboard, which browsers tell of only by shrinking the visible part of the page.

/** Milliseconds in which everything that follows the keyboard has moved. */
export const KEYBOARD_MOVE_DURATION = 200;

const listeners = new Set<(height: number) => void>();
let height = 0;

/** A page that is zoomed in says nothing about the keyboard. */
const isZoomed = () => (window.visualViewport?.scale ?? 1) > 1.01;

/** What of the page lies under the keyboard: nothing where the browser shrinks the page itself. */
function heightMeasure(): number {
  const viewport = window.visualViewport;
  if (!viewport || isZoomed()) return 0;
  const page = document.documentElement.clientHeight;
  return Math.max(0, Math.round(page - viewport.height - viewport.offsetTop));
}

/** Whether the browser may push up the whole page to show the field, and its header out of sight. */
let mayPush = false;

/** A field in a page within this one, such as the support service's, is brought into sight by the browser alone. */
const isInFrame = () => document.activeElement?.tagName === 'IFRAME';

function update(): void {
  const isPushed = !!window.visualViewport?.offsetTop && !isZoomed();
  if (isPushed && !mayPush && !isInFrame()) window.scrollTo(0, 0);
  const next = heightMeasure();
  if (next !== height) {
    height = next;
    for (const listener of [...listeners]) listener(height);
  }
}

let timer: ReturnType<typeof setTimeout> | undefined;

/** Brings the focused field into sight once everything has made room for the keyboard. */
function inputReveal(): void {
  mayPush = false;
  clearTimeout(timer);
  timer = setTimeout(() => {
    if (!inputIsFocused() || isZoomed()) return;
    // Only what can't be scrolled to in any other way lets the browser push the page.
    mayPush = true;
    const behavior = reducedMotion() ? 'instant' : 'smooth';
    document.activeElement?.scrollIntoView({ behavior, block: 'nearest' });
  }, KEYBOARD_MOVE_DURATION);
}

function onResize(): void {
  inputReveal();
  update();
}

/**
 * Only a finger's scroll puts the keyboard away. A list also moves by itself: when the keyboard has just
 * come, or a search has shortened it. Browsers take a finger from the page once it scrolls.
 */
function onPointerCancel({ target }: PointerEvent): void {
  if (!(target instanceof Element) || target.matches(EDITABLE) || !inputIsFocused()) return;
  const scroller = target.closest('[data-scrolls]');
  if (scroller?.matches('[data-scrolls=keyboardAway]')) keyboardDismiss();
}

if (typeof window !== 'undefined') {
  window.addEventListener('pointercancel', onPointerCancel);
  window.visualViewport?.addEventListener('resize', onResize);
  window.visualViewport?.addEventListener('scroll', update);
  window.addEventListener('resize', onResize);
  window.addEventListener('focusin', () => {
    if (height > 0) inputReveal();
  });
}

/** Height in points by which the on-screen keyboard covers the page; 0 while it is hidden. */
export function keyboardHeightGet(): number {
  return height;
}

/** Tells every change of the keyboard's height. Returns the way to stop. */
export function keyboardHeightListen(listener: (height: number) => void): () => void {
  listeners.add(listener);
  return () => {
    listeners.delete(listener);
  };
}

/** Whether what is typed comes from a keyboard on the screen, which covers part of it. */
export function keyboardIsOnScreen(): boolean {
  return matchMedia('(pointer: coarse)').matches;
}

/**
 * Takes the focus from the focused input, which hides the keyboard. Anything else has none to hide, and
 * keeps the focus. Neither has a computer, and whoever types there goes on from the field.
 */
export function keyboardDismiss(): void {
  const { activeElement: active } = document;
  if (keyboardIsOnScreen() && inputIsFocused() && active instanceof HTMLElement) active.blur();
}
