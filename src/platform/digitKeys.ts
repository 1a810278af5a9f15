import { EDITABLE } from './focusedInput';

/** Milliseconds after a digit in which Enter still belongs to the PIN, as many people type it. */
const ENTER_MEANT = 1000;

let digitAt = Number.NEGATIVE_INFINITY;

/**
 * The pad may have gone by then, and the focus be back in a form that the key would send. Whoever has gone on
 * by another key means what they press.
 */
function enterDrop(event: KeyboardEvent): void {
  if (event.key !== 'Enter') digitAt = Number.NEGATIVE_INFINITY;
  if (event.timeStamp - digitAt > ENTER_MEANT) return;
  event.preventDefault();
  event.stopImmediatePropagation();
}

if (typeof window !== 'undefined') {
  window.addEventListener('keydown', enterDrop, { capture: true });
}

type DigitKeys = { onDigit: (digit: number) => void; onErase: () => void };

/** Whether the view is on the screen, with nothing that covers it. */
const isInFront = (view: HTMLElement) => view.offsetWidth > 0 && !view.closest('[inert]');

/**
 * Hears the digits and the Backspace key of a computer's keyboard wherever the focus is, while the view is
 * in front. Returns the way to stop.
 */
export function digitKeysListen(view: unknown, { onDigit, onErase }: DigitKeys): () => void {
  if (!(view instanceof HTMLElement)) return () => {};
  const onKeyDown = (event: KeyboardEvent) => {
    const { altKey, ctrlKey, key, metaKey, repeat, target } = event;
    const isTyping = target instanceof Element && target.matches(EDITABLE);
    if (altKey || ctrlKey || metaKey || repeat || isTyping || !isInFront(view)) return;
    if (/^\d$/.test(key)) {
      digitAt = event.timeStamp;
      onDigit(Number(key));
    } else if (key === 'Backspace') onErase();
    else return;
    event.preventDefault();
  };
  window.addEventListener('keydown', onKeyDown);
  return () => window.removeEventListener('keydown', onKeyDown);
}
