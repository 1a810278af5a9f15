import { globalStyleAdd } from './globalStyle';

// A finger that is on its way when the picture changes must not press what has come beneath it. What
// has just come therefore takes no presses for a moment. Scrolling, dragging and fields work at once,
// and so do the keyboard and screen readers, which press without a pointer.

/** When each view takes presses again, by the clock of events. */
const openFrom = new WeakMap<Element, number>();
const paused = new Set<HTMLElement>();

/** Properties of a view that scrolls, and may do so also while nothing in it can be pressed. */
export const SCROLLS = { dataSet: { scrolls: '' } } as object;

const TEXT_FIELD = 'input:not([type=checkbox],[type=radio]),textarea';

// Whoever asks what lies under a finger gets the truth, so that a test's click waits.
globalStyleAdd(
  '[data-touch-pause],[data-touch-pause] *{pointer-events:none!important}' +
    `[data-touch-pause] :is([data-scrolls],${TEXT_FIELD}){pointer-events:auto!important}`,
);

function open(view: HTMLElement): void {
  paused.delete(view);
  view.removeAttribute('data-touch-pause');
}

/**
 * Holds back presses on a view until `duration` milliseconds after the phone has drawn it as it is
 * now; without a duration, until the next pause. Returns the way to stop counting, for that next one.
 */
export function touchPause(view: unknown, duration?: number): () => void {
  if (!(view instanceof HTMLElement)) return () => {};
  let timer: ReturnType<typeof setTimeout> | undefined;
  openFrom.set(view, Number.POSITIVE_INFINITY);
  paused.add(view);
  view.setAttribute('data-touch-pause', '');
  if (duration === undefined) return () => {};
  // A second frame begins only when the first one is drawn.
  let frame = requestAnimationFrame(() => {
    frame = requestAnimationFrame(() => {
      openFrom.set(view, performance.now() + duration);
      timer = setTimeout(open, duration, view);
    });
  });
  return () => {
    cancelAnimationFrame(frame);
    clearTimeout(timer);
    paused.delete(view);
  };
}

let touchedAt = 0;

function onPointerDown({ timeStamp }: PointerEvent): void {
  touchedAt = timeStamp;
  // A busy phone may be late to notice that a pause is over.
  for (const view of [...paused]) if ((openFrom.get(view) ?? 0) <= timeStamp) open(view);
}

/** A press that began during a pause counts for nothing, also when it ends after it. */
function onClick(event: MouseEvent): void {
  const isFinger = event.isTrusted && event.detail > 0;
  if (!isFinger || !(event.target instanceof Element)) return;
  for (let view: Element | null = event.target; view; view = view.parentElement) {
    if ((openFrom.get(view) ?? 0) > touchedAt) {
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
