/** Where the caret of a text input stands, or its text's end when the browser doesn't tell. */
export function textCaretGet(input: unknown, text: string): number {
  return (input as HTMLInputElement | null)?.selectionStart ?? text.length;
}

/** Keyboards that are composing a text lose it when the caret is set, even to where it is. */
export function textCaretSet(input: unknown, index: number): void {
  const element = input as HTMLInputElement | null;
  if (element && element.selectionStart !== index) element.setSelectionRange(index, index);
}
