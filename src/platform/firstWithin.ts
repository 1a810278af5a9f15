/** Marks a container for `isFirstWithin`. */
export const FIRST_WITHIN = { dataSet: { container: 'screen' } } as object;

/** True when nothing is drawn above an element within the marked container around it. */
export function isFirstWithin(element: unknown): boolean {
  let inner = element instanceof HTMLElement ? element : null;
  while (inner?.parentElement && inner === inner.parentElement.firstElementChild) {
    inner = inner.parentElement;
    if (inner.dataset.container === 'screen') return true;
  }
  return false;
}
