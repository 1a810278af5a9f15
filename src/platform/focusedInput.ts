const EDITABLE = 'input, textarea, [contenteditable="true"]';

/** Whether the user is writing: a touch elsewhere then only puts the keyboard away. */
export function inputIsFocused(): boolean {
  return document.activeElement?.matches(EDITABLE) ?? false;
}

/** Tells when an input within `container` takes the focus. Returns the way to stop. */
export function inputFocusListen(container: unknown, listener: () => void): () => void {
  if (!(container instanceof HTMLElement)) return () => {};
  const onFocus = ({ target }: FocusEvent) => {
    if (target instanceof Element && target.matches(EDITABLE)) listener();
  };
  container.addEventListener('focusin', onFocus);
  return () => container.removeEventListener('focusin', onFocus);
}

/** Where the focused input lies within the content of a scroll view; null when it isn't in there. */
export function focusedInputPlace(scrollView: unknown): { top: number; height: number } | null {
  const input = document.activeElement;
  if (
    !(scrollView instanceof HTMLElement) ||
    !input?.matches(EDITABLE) ||
    !scrollView.contains(input)
  ) {
    return null;
  }
  const { top, height } = input.getBoundingClientRect();
  return { top: top - scrollView.getBoundingClientRect().top + scrollView.scrollTop, height };
}
