export const EDITABLE = 'input, textarea, [contenteditable="true"]';

/** Whether the user is writing: a touch elsewhere then only puts the keyboard away. */
export function inputIsFocused(): boolean {
  return document.activeElement?.matches(EDITABLE) ?? false;
}

/** Properties of a sheet's button that the Enter key presses in the last of its fields. */
export const ENTER_PRESSES = { dataSet: { enterPresses: '' } } as object;

/** Properties of the buttons that act on all that their screen or sheet shows. The first one is the main one. */
export const MAIN_BUTTONS = { dataSet: { mainButtons: '' } } as object;

/** Properties of a button that leaves the focus in the field beside it, and so the keyboard open. */
export const FOCUS_STAYS = {
  onMouseDown: (event: Event) => event.preventDefault(),
} as object;

const FIELD = ':is(input:not([type=checkbox],[type=file],[type=radio],[type=range]),textarea)';

/** What the Enter key leads to: the next field that can be used now, or a sheet's button. */
function enterTarget(input: Element): HTMLElement | undefined {
  const found = document.querySelectorAll<HTMLElement>(
    `${FIELD}:enabled:read-write,[data-enter-presses]`,
  );
  const usable = [...found].filter((each) => each.offsetWidth > 0 && !each.closest('[inert]'));
  return usable[usable.indexOf(input as HTMLElement) + 1];
}

/** Has the keyboard's Enter key say what `inputEnter` does. */
export function inputEnterMark(input: unknown): void {
  if (!(input instanceof HTMLElement)) return;
  const target = enterTarget(input);
  input.enterKeyHint = target ? (target.matches('button') ? 'go' : 'next') : 'done';
}

/** Goes where the Enter key said. Where it said that the user is done, only the keyboard goes. */
export function inputEnter(input: unknown): void {
  if (!(input instanceof HTMLElement) || !/go|next/.test(input.enterKeyHint)) return;
  const target = enterTarget(input);
  if (target?.matches('button')) target.click();
  else target?.focus();
}
