/**
 * Has the Enter key send what is written, as people expect at a computer: with Shift it begins a new line, as
 * it always does on a phone. Returns the way to stop.
 */
export function enterSendListen(field: unknown, onSend: () => void): () => void {
  if (!(field instanceof HTMLElement)) return () => {};
  const onKeyDown = (event: KeyboardEvent) => {
    const { isComposing, key, keyCode, repeat, shiftKey } = event;
    // Safari tells by this code alone that the key ends a composition.
    if (key !== 'Enter' || shiftKey || isComposing || keyCode === 229) return;
    if (window.matchMedia('(pointer: coarse)').matches) return;
    event.preventDefault();
    if (!repeat) onSend();
  };
  field.addEventListener('keydown', onKeyDown);
  return () => field.removeEventListener('keydown', onKeyDown);
}
