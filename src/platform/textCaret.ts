/** Where the caret of a text input stands, or its text's end when the browser doesn't tell. */
export function textCaretGet(input: unknown, text: string): number {
  return (input as HTMLInputElement | null)?.selectionEnd ?? text.length;
}

/**
 * Selects what `selectionOf` says if a text input soon holds another text than was typed. React puts that
 * in after the change was handled and drawn, which leaves the caret at its end.
 */
export function textSelectionKeep(
  input: unknown,
  typed: string,
  selectionOf: (text: string) => [start: number, end: number],
): void {
  const element = input as HTMLInputElement | null;
  queueMicrotask(() => {
    // Some kinds of inputs, such as those for e-mail addresses, have no selection.
    if (!element || element.value === typed || element.selectionEnd === null) return;
    element.setSelectionRange(...selectionOf(element.value));
  });
}

/**
 * Notes what is selected in a text input that is being written in. The given function selects it again if
 * the input has got another text by then, which leaves the caret at its end.
 */
export function textSelectionNote(input: unknown): (() => void) | null {
  const element = input as HTMLInputElement | null;
  if (!element || element !== document.activeElement || element.selectionEnd === null) return null;
  const { selectionDirection, selectionEnd, selectionStart, value } = element;
  // What reached to the end still does.
  const now = (index: number) => (index === value.length ? element.value.length : index);
  return () => {
    if (element.value === value) return;
    element.setSelectionRange(now(selectionStart!), now(selectionEnd), selectionDirection!);
  };
}
