/**
 * Whether the user can see an element: the app is in front of other windows and of the browser's own
 * prompts, and nothing in it lies over the element.
 */
export function elementIsInSight(element: unknown): boolean {
  if (!(element instanceof HTMLElement) || document.hidden || !document.hasFocus()) return false;
  const { height, width, x, y } = element.getBoundingClientRect();
  return element.contains(document.elementFromPoint(x + width / 2, y + height / 2));
}
