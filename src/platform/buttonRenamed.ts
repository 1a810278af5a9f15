import { focusBegin } from './focus';
import { beginningOf } from './pageTitle';
import { fingerIsPressing } from './pressRule';
import { repeatHold } from './touchPause';

// A main button that says something else once it was pressed is another button, which a second press was
// not meant for. A finger waits as for any other that has come beneath it. Whoever presses without one
// would go on unread, so the focus leads to the beginning of the sheet or the screen. The file follows the
// first screen.

const PLACE = '[role=dialog],[data-container=screen]';

/** Figures that count the seconds, or follow the market, make no other button of it. */
function wordsOf(button: Element): string {
  const name = button.getAttribute('aria-label') ?? button.textContent;
  return name.replace(/[\d.,:\s]+/g, ' ');
}

/** Unless something new has the focus already, such as the next field. */
function focusLead(button: Element, former: Element | null): void {
  const { activeElement, body } = document;
  const place = button.closest<HTMLElement>(PLACE);
  if (!place || ![body, button, former].includes(activeElement)) return;
  focusBegin(place.matches('[role=dialog]') ? place : (beginningOf(place) ?? place));
}

/** While it waits for an answer it may say so. */
const isBusy = (button: Element) => button.matches(':disabled,[aria-disabled=true]');

let observer: MutationObserver | undefined;
let pressed: HTMLElement | undefined;

function watchEnd(): void {
  observer?.disconnect();
  pressed = undefined;
}

function onClick({ target }: MouseEvent): void {
  const button = target instanceof Element && target.closest<HTMLElement>('button');
  // Pressed again meanwhile, it still answers the first press.
  if (button && button === pressed && isBusy(button)) return;
  watchEnd();
  if (!button || button.matches('[data-way-out]') || !button.closest('[data-main-button]')) return;
  const words = wordsOf(button);
  const isFinger = fingerIsPressing();
  const { activeElement } = document;
  pressed = button;
  observer = new MutationObserver(() => {
    if (isBusy(button) || wordsOf(button) === words) return;
    watchEnd();
    if (isFinger) repeatHold(button);
    else focusLead(button, activeElement);
  });
  const attributeFilter = ['aria-disabled', 'aria-label', 'disabled'];
  observer.observe(button, {
    attributeFilter,
    characterData: true,
    childList: true,
    subtree: true,
  });
}

if (typeof window !== 'undefined') {
  window.addEventListener('click', onClick, { capture: true });
  // Whoever types on sees what that makes of the button, and stays in the field.
  window.addEventListener('input', watchEnd, { capture: true });
}
