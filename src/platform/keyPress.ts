import { arrowFollow } from './arrowKeys';
import { dayFollow } from './dayKeys';
// Hears the Enter after a PIN first.
import './digitKeys';

// Browsers press buttons by the keyboard, but nothing else that merely has the role of a control. Here a
// key becomes a click, which arrives as a finger's does.

const CONTROLS =
  ':is([role=checkbox],[role=link],[role=radio],[role=switch],[role=tab]):not(a,button,input)';

/** The groups within which the arrows lead from one control to the next. */
const GROUPS = '[role=tablist],[role=radiogroup]';

const STEPS: Partial<Record<string, number>> = {
  ArrowDown: 1,
  ArrowLeft: -1,
  ArrowRight: 1,
  ArrowUp: -1,
};

function neighbourOf(control: HTMLElement, step: number): HTMLElement | undefined {
  const role = control.getAttribute('role');
  const members = control
    .closest(GROUPS)
    ?.querySelectorAll<HTMLElement>(`[role=${role}]:not([aria-disabled=true])`);
  const all = [...(members ?? [])];
  return all.at((all.indexOf(control) + step) % all.length);
}

/** Does what a key asks of a control; false when it asks nothing. */
function keyPress(control: HTMLElement, { key, repeat }: KeyboardEvent): boolean {
  if (key === 'Enter' || (key === ' ' && !control.matches('[role=link]'))) {
    if (!repeat) control.click();
    return true;
  }
  const step = STEPS[key];
  const next = step && neighbourOf(control, step);
  if (!next || next === control) return false;
  next.focus();
  // A choice may close its sheet, so there the arrows only lead to it.
  if (!next.matches('[role=dialog] [role=radio]')) next.click();
  return true;
}

function onKeyDown(event: KeyboardEvent): void {
  const { altKey, ctrlKey, isComposing, key, metaKey, repeat, shiftKey, target } = event;
  if (altKey || ctrlKey || metaKey || !(target instanceof HTMLElement)) return;
  // A key that is held down would press a button again and again.
  if (target.matches('button')) {
    if (repeat && key === 'Enter') event.preventDefault();
  } else if (target.matches(CONTROLS) && keyPress(target, event)) {
    event.preventDefault();
    event.stopImmediatePropagation();
    return;
  }
  const step = /^Arrow(Down|Up)$/.test(key) && !isComposing && !shiftKey && STEPS[key];
  if (dayFollow(target, key) || (step && arrowFollow(target, step))) event.preventDefault();
}

if (typeof window !== 'undefined') {
  window.addEventListener('keydown', onKeyDown, { capture: true });
}
