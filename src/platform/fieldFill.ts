import { afterPaint } from './afterPaint';
import { INPUT, MAIN, STOP } from './fieldOrder';
import { FORM_PLACE } from './formMarks';
import { keyboardIsOnScreen } from './keyboard';
import { pressHasFinger } from './pressHasFinger';

// "Max", "Paste" and others fill a field for whoever clicks them. The click takes the focus along, so that
// Enter would press them again, and digits would be lost: it goes on to the field that was filled. A finger
// leaves a phone's keyboard as it is, and whoever presses by a key or a screen reader stays on the button.

const BUTTON = `:is(button,[role=button]):not(${STOP},${MAIN})`;
const FRAME = '[data-field-frame]';

let isMouse = false;

/** The button that was clicked, until something else is done. */
let clicked: HTMLElement | undefined;

/** What each button has filled. Pressed twice, it changes nothing any more. */
const filled = new WeakMap<HTMLElement, HTMLInputElement>();

const isBefore = (one: Element, other: Element) =>
  one.compareDocumentPosition(other) === Node.DOCUMENT_POSITION_FOLLOWING;

/** The fields that a button may fill: the one around it, or else those of a form in which it stands. */
function fieldsBeside(button: HTMLElement): HTMLInputElement[] {
  const place = button.closest(FORM_PLACE) ?? document.body;
  const fieldsOf = (view: Element) => [...view.querySelectorAll<HTMLInputElement>(INPUT)];
  const own = fieldsOf(button.closest(FRAME) ?? button);
  if (own.length > 0) return own;
  const fields = fieldsOf(place);
  const isWithin = fields.some((field) => isBefore(field, button));
  const isFollowed = [...place.querySelectorAll(MAIN)].some((main) => isBefore(button, main));
  return isWithin && isFollowed ? fields : [];
}

/** A finger leaves the keyboard open for whoever writes in the field to which a button belongs. */
function onMouseDown(event: MouseEvent): void {
  const { activeElement: active } = document;
  if (!keyboardIsOnScreen() || !active?.matches(INPUT) || !(event.target instanceof Element))
    return;
  const button = event.target.closest(BUTTON);
  if (button && active.closest(FRAME)?.contains(button)) event.preventDefault();
}

function goOn(input: HTMLInputElement): void {
  const { activeElement: active } = document;
  // Safari gives the focus to what lies around a button.
  if (!clicked || !active?.contains(clicked)) return;
  filled.set(clicked, input);
  clicked = undefined;
  input.focus({ preventScroll: true });
  // Nobody adds digits to an amount that was filled in whole.
  if (input.inputMode === 'decimal') input.select();
}

/** Whoever has had a button fill a field goes on from there, once it shows what came. */
export function fieldFillFollow(input: unknown): void {
  if (clicked && input instanceof HTMLElement) afterPaint(() => goOn(input as HTMLInputElement));
}

function onClick({ detail, target }: MouseEvent): void {
  clicked = undefined;
  if (!isMouse || detail === 0 || keyboardIsOnScreen() || !(target instanceof Element)) return;
  const button = target.closest<HTMLElement>(BUTTON);
  if (!button) return;
  clicked = button;
  const before = fieldsBeside(button).map((field) => ({ field, value: field.value }));
  afterPaint(() => {
    const change = before.find(({ field, value }) => field.value && field.value !== value);
    const field = change?.field ?? filled.get(button);
    if (field?.isConnected) goOn(field);
  });
}

if (typeof window !== 'undefined') {
  const onPointerDown = (event: PointerEvent) => {
    isMouse = event.pointerType === 'mouse' && pressHasFinger(event);
    clicked = undefined;
  };
  const onKeyDown = () => {
    clicked = undefined;
  };
  window.addEventListener('pointerdown', onPointerDown, { capture: true });
  window.addEventListener('keydown', onKeyDown, { capture: true });
  window.addEventListener('mousedown', onMouseDown, { capture: true });
  window.addEventListener('click', onClick, { capture: true });
}
