/** The size of a drawn element, read at once; 0 by 0 for anything that isn't drawn. */
export function elementSize(element: unknown): { width: number; height: number } {
  const { offsetWidth = 0, offsetHeight = 0 } = (element ?? {}) as Partial<HTMLElement>;
  return { width: offsetWidth, height: offsetHeight };
}
