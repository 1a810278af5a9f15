/** What screen readers call an element: its label, or else its text. */
export function elementName(element: unknown): string | undefined {
  if (!(element instanceof HTMLElement)) return undefined;
  // biome-ignore lint/performance/useDomNodeTextContent: would run the words of neighbours together
  return element.ariaLabel ?? element.innerText;
}
