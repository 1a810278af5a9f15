import { FORM_PLACE } from './formMarks';
import { keyboardDismiss, keyboardIsOnScreen } from './keyboard';
import { controlsSort, isInRow, ROWS_ARE_FOLLOWED } from './rowOrder';

// Whoever knows a form types, presses Tab or Enter, and types on. So both lead from a field to the next
// one, and from the last one to the main button. What stands between them only helps, as "Max", "Paste"
// or an explanation do: it is passed over, and Shift with Tab meets it on the way back. Whoever types there
// means the field before it.

export const INPUT =
  ':is(input:not([type=checkbox],[type=file],[type=radio],[type=range]),textarea):read-write';
const TYPED = `:is(${INPUT},[data-field])`;
const CHOICE = ':is([role=checkbox],[role=radio],[role=switch],[role=tab])';
const QUESTION = `:is(${CHOICE},[data-tab-stop])`;
export const STOP = `:is(${TYPED},${QUESTION},[aria-expanded])`;
export const MAIN = ':is(button[data-main-button],[data-main-button] button):not([data-way-out])';
/** What has fields of its own: a place, or a part of one that is called by a name, such as a sheet in it. */
const PART = `:is([role=region],${FORM_PLACE})`;

type Way = {
  /** What can be used between the field and the main button, or all that follows where there is none. */
  controls: HTMLElement[];
  /** It may take no presses yet. */
  main: HTMLElement | undefined;
};

const CONTROLS = 'a,button,input,textarea,[tabindex]';
const isInSight = (each: HTMLElement) => each.offsetWidth > 0 && !each.closest('[inert]');
const canUse = (each: HTMLElement) => each.tabIndex >= 0 && !each.matches(':disabled');

function wayFrom(field: HTMLElement): Way {
  const place = field.closest(FORM_PLACE) ?? document.body;
  const all = controlsSort([...place.querySelectorAll<HTMLElement>(CONTROLS)]);
  const seen = all.slice(all.indexOf(field) + 1).filter(isInSight);
  const main = seen.find((each) => each.matches(MAIN));
  const controls = main ? seen.slice(0, seen.indexOf(main)) : seen;
  return { controls: controls.filter(canUse), main };
}

/** In a group of choices the one that stands, which a key pressed by mistake doesn't change. */
function chosenOf(choice: HTMLElement): HTMLElement {
  const group = choice.closest('[role=radiogroup],[role=tablist]');
  const chosen = group?.querySelector<HTMLElement>('[aria-checked=true],[aria-selected=true]');
  return chosen ?? choice;
}

function tabTarget(field: HTMLElement): HTMLElement | undefined {
  const { controls, main } = wayFrom(field);
  // Below a search, and where nothing is sent, the rows and buttons are what there is to do.
  if (main && !field.matches('[enterkeyhint=search]')) {
    const next = controls.find((each) => each.matches(STOP));
    if (next) return next.matches(CHOICE) && !field.matches(CHOICE) ? chosenOf(next) : next;
    if (main.matches(':enabled')) return main;
  }
  const frame = field.closest('[data-field-frame]');
  return controls.find((each) => each.matches(INPUT) || !frame?.contains(each));
}

/** What is typed there next takes the place of what it holds. */
function goTo(next: HTMLElement): void {
  next.focus();
  if (next instanceof HTMLInputElement) next.select();
}

/** For so many milliseconds the main button keeps the focus: one Tab too many must not leave it. */
const MAIN_REST = 500;
let mainReachedAt = Number.NEGATIVE_INFINITY;

/** Whether the latest key led back. */
let isGoingBack = false;

/** What is typed on a button that only helps goes into the field before it. */
function typeBefore(help: HTMLElement): void {
  const place = help.closest(FORM_PLACE) ?? document.body;
  const field = [...place.querySelectorAll<HTMLInputElement>(INPUT)].findLast(
    (each) =>
      each.tabIndex >= 0 &&
      each.offsetWidth > 0 &&
      help.compareDocumentPosition(each) === Node.DOCUMENT_POSITION_PRECEDING,
  );
  if (field) goTo(field);
}

/** What is no form's field: a search, and what is written in the main button's place, as in a chat. */
const ALONE = ':is([enterkeyhint=search],[data-main-button] *)';

/** Tabs, switches and others lead on as fields do only among fields: elsewhere, all is there to be used. */
function isField(control: HTMLElement): boolean {
  if (!control.matches(CHOICE)) return control.matches(TYPED);
  const part = control.closest(PART);
  const fields = (part ?? document).querySelectorAll<HTMLElement>(TYPED);
  return [...fields].some(
    (each) =>
      each.offsetWidth > 0 && each.closest(PART) === part && !each.matches(`${ALONE},[inert] *`),
  );
}

/** What lies before or after a list's row as they are seen, for browsers that look for it as it was made. */
function rowsTarget(from: HTMLElement, isBack: boolean): HTMLElement | undefined {
  if (ROWS_ARE_FOLLOWED || from === document.body) return undefined;
  const made = [...document.querySelectorAll<HTMLElement>(`${CONTROLS},iframe`)].filter(
    (each) => each === from || (isInSight(each) && canUse(each)),
  );
  const seen = controlsSort([...made]);
  const next = seen[seen.indexOf(from) + (isBack ? -1 : 1)];
  // The browser goes on from there, out of the page.
  if (!next && isInRow(from)) made.at(isBack ? 0 : -1)?.focus({ preventScroll: true });
  return isInRow(from) || isInRow(next) ? next : undefined;
}

function onKeyDown(event: KeyboardEvent): void {
  const { altKey, ctrlKey, key, metaKey, shiftKey, target, timeStamp } = event;
  if (key === 'Shift' || altKey || ctrlKey || metaKey || event.isComposing) return;
  if (!(target instanceof HTMLElement)) return;
  const isHelp = isGoingBack && !target.matches(`${STOP},${MAIN}`);
  if (isHelp && key.length === 1 && key !== ' ') typeBefore(target);
  isGoingBack = key === 'Tab' && shiftKey;
  if (key !== 'Tab') return;
  if (!shiftKey && target.matches(MAIN) && timeStamp - mainReachedAt < MAIN_REST) {
    event.preventDefault();
    return;
  }
  const field = !shiftKey && isField(target) ? tabTarget(target) : undefined;
  const next = field ?? rowsTarget(target, shiftKey);
  if (!next) return;
  event.preventDefault();
  goTo(next);
  if (field?.matches(MAIN)) mainReachedAt = timeStamp;
}

if (typeof window !== 'undefined') {
  window.addEventListener('keydown', onKeyDown, { capture: true });
}

function enterTarget(field: HTMLElement): HTMLElement | undefined {
  const { controls, main } = wayFrom(field);
  const next = controls.find((each) => each.matches(`${TYPED}:not([data-field=unit])`));
  // What is still to be chosen may lie under the keyboard.
  const isLast = !keyboardIsOnScreen() || !controls.some((each) => each.matches(QUESTION));
  return next ?? (isLast ? main : undefined);
}

const isPressedByEnter = (target: HTMLElement) =>
  target.matches(`${MAIN}:not([data-main-button=ofSeveral])`);

/** Has the keyboard's Enter key say what `inputEnter` does. */
export function inputEnterMark(input: unknown): void {
  if (!(input instanceof HTMLElement)) return;
  const target = enterTarget(input);
  input.enterKeyHint = target ? (isPressedByEnter(target) ? 'go' : 'next') : 'done';
}

/** Whether a button confirms what can't have been read yet: there, no key is faster than a finger. */
function isUnread(button: HTMLElement): boolean {
  return button.matches('[data-no-repeats] *') && getComputedStyle(button).pointerEvents === 'none';
}

/** Goes on to the next field, or presses the main button. */
export function inputEnter(input: unknown): void {
  const isHeldDown = (window.event as KeyboardEvent | undefined)?.repeat;
  if (!(input instanceof HTMLElement) || isHeldDown) return;
  const target = enterTarget(input);
  if (target && !isPressedByEnter(target)) {
    goTo(target);
    return;
  }
  // Nobody writes any more, and a phone's keyboard would hide what comes of it. Whoever listens goes on
  // from the button, as after any other press.
  if (target && keyboardIsOnScreen()) target.focus({ preventScroll: true });
  if (target && !isUnread(target)) target.click();
  if (document.activeElement === input) keyboardDismiss();
}
