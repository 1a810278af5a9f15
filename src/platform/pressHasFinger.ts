/** Safari tells the pressure of no press at all. */
const PRESSURE_IS_TOLD = typeof navigator !== 'undefined' && !/Apple/.test(navigator.vendor);

/**
 * Whether a press comes from a finger, a pen or a mouse. Screen readers, voices and switches press through
 * the browser, at the middle of a control, whatever covers that there; some browsers even tell another place
 * and target. Such a press has no size and no pressure, or it passes for a mouse's, which always has one.
 */
export function pressHasFinger({ height, pointerType, pressure, width }: PointerEvent): boolean {
  if (pressure !== 0) return true;
  const hasSize = !(width < 1 && height < 1);
  const isMouse = pointerType === 'mouse' && width === 1 && height === 1;
  return hasSize && !(PRESSURE_IS_TOLD && isMouse);
}
