export const EDITABLE = 'input, textarea, [contenteditable="true"]';

/** Whether the user is writing: a touch elsewhere then only puts the keyboard away. */
export function inputIsFocused(): boolean {
  return document.activeElement?.matches(EDITABLE) ?? false;
}

/** Properties of a button that leaves the focus in the field beside it, and so the keyboard open. */
export const FOCUS_STAYS = {
  onMouseDown: (event: Event) => event.preventDefault(),
} as object;
