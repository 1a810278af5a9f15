import { EDITABLE } from './focusedInput';

/**
 * Notes the field in which somebody writes. Returns the way back into it, for when its view has been made
 * anew meanwhile: the keyboard stays open.
 */
export function inputFocusKeep(): () => void {
  const all = () => [...document.querySelectorAll<HTMLInputElement>(EDITABLE)];
  const former = document.activeElement as HTMLInputElement;
  const place = all().indexOf(former);
  return () => {
    const input = all()[place];
    if (!input || former.isConnected) return;
    input.focus({ preventScroll: true });
    if (former.selectionEnd !== null)
      input.setSelectionRange(former.selectionStart, former.selectionEnd);
  };
}
