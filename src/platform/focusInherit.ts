/**
 * Gives a control the focus of one that has been covered, such as that of the page before. Once a control
 * `isLate`, the browser may have given that up already.
 */
export function focusInherit(control: unknown, isLate: boolean): void {
  const { activeElement: active, body } = document;
  const isCovered = active?.closest('[inert]') || (isLate && active === body);
  if (isCovered && control instanceof HTMLElement && !control.closest('[inert]')) {
    control.focus({ preventScroll: true });
  }
}
