/**
 * Tells when a keyboard begins to compose a text, as those for Chinese do, and the input's text once
 * that is done. Returns the way to stop.
 */
export function textCompositionFollow(
  input: unknown,
  listener: (composed: string | undefined) => void,
): () => void {
  const element = input as HTMLInputElement;
  const start = () => listener(undefined);
  const end = () => listener(element.value);
  element.addEventListener('compositionstart', start);
  element.addEventListener('compositionend', end);
  return () => {
    element.removeEventListener('compositionstart', start);
    element.removeEventListener('compositionend', end);
  };
}
