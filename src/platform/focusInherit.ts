/** Gives a control the focus of one that has been covered, such as that of the page before. */
export function focusInherit(control: unknown): void {
  const isCovered = document.activeElement?.closest('[inert]');
  if (isCovered && control instanceof HTMLElement && !control.closest('[inert]')) {
    control.focus({ preventScroll: true });
  }
}
