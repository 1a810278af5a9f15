/**
 * Cuts what is larger than its view. What is "hidden" could still be scrolled: the browser would move it
 * to a field that has the focus. iPhones before 16 know nothing else.
 */
export const OVERFLOW_CLIP =
  globalThis.CSS?.supports?.('overflow', 'clip') === false ? 'hidden' : ('clip' as 'hidden');
