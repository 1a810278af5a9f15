import { eventsListen } from './eventsListen';
import { globalStyleAdd } from './globalStyle';

// A finger that is on its way when the picture changes must not press what has come beneath it. What
// has just come therefore takes no presses for a moment. Scrolling, dragging and fields work at once,
// and so do the keyboard and screen readers, which press without a pointer.

/** The latest pause of each view, and when it ends, by the clock of events. */
const pauses = new WeakMap<Element, { end: number }>();

/** Properties of a view that scrolls, and may do so also while nothing in it can be pressed. */
export const SCROLLS = { dataSet: { scrolls: '' } } as object;

/** Properties of a view that is waited for, and pressed as soon as it is in sight: the pad of a lock. */
export const TOUCHES_AT_ONCE = { dataSet: { touchesAtOnce: '' } } as object;

const TEXT_FIELD = 'input:not([type=checkbox],[type=radio]),textarea';

// Whoever asks what lies under a finger gets the truth, so that a test's click waits.
globalStyleAdd(
  '[data-touch-pause],[data-touch-pause] *{pointer-events:none!important}' +
    `[data-touch-pause] :is([data-scrolls],[data-touches-at-once] *,${TEXT_FIELD}){pointer-events:auto!important}`,
);

function open(view: Element): void {
  view.removeAttribute('data-touch-pause');
}

/**
 * Holds back presses on a view until `duration` milliseconds after the phone has drawn it as it is
 * now; without a duration, until the next pause.
 */
export function touchPause(view: unknown, duration?: number): void {
  // What is covered can't be pressed anyway. Its pause comes when it is uncovered.
  if (!(view instanceof HTMLElement) || view.inert) return;
  const pause = { end: Number.POSITIVE_INFINITY };
  pauses.set(view, pause);
  view.setAttribute('data-touch-pause', '');
  if (duration === undefined) return;
  const count = () => {
    pause.end = performance.now() + duration;
    setTimeout(() => {
      if (pauses.get(view) === pause) open(view);
    }, duration);
  };
  // A second frame begins only when the first one is drawn.
  requestAnimationFrame(() => requestAnimationFrame(count));
}

/** Calls back whenever the phone begins to move a view by its style's transition. */
export function moveStartListen(view: unknown, onStart: () => void): () => void {
  if (!(view instanceof HTMLElement)) return () => {};
  const onTransition = ({ target }: Event) => {
    if (target === view) onStart();
  };
  return eventsListen(view, { transitionstart: onTransition });
}

let touchedAt = 0;

function isPaused(view: Element): boolean {
  return (pauses.get(view)?.end ?? 0) > touchedAt;
}

function onPointerDown({ timeStamp }: PointerEvent): void {
  touchedAt = timeStamp;
  // A busy phone may be late to notice that a pause is over.
  for (const view of document.querySelectorAll('[data-touch-pause]')) {
    if (!isPaused(view)) open(view);
  }
}

/** A press that began during a pause counts for nothing, also when it ends after it. */
function onClick(event: MouseEvent): void {
  const isFinger = event.isTrusted && event.detail > 0;
  if (!isFinger || !(event.target instanceof Element)) return;
  if (event.target.closest('[data-touches-at-once]')) return;
  for (let view: Element | null = event.target; view; view = view.parentElement) {
    if (isPaused(view)) {
      event.preventDefault();
      event.stopImmediatePropagation();
      return;
    }
  }
}

if (typeof window !== 'undefined') {
  window.addEventListener('pointerdown', onPointerDown, { capture: true });
  window.addEventListener('click', onClick, { capture: true });
}
