import { afterPaint } from './afterPaint';
import { announce } from './announced';
import { reducedMotion } from './reducedMotion';
import { scrollerAround } from './scrollPlace';

/** Properties of a message that says what is wrong with the field above it. */
export const FAULT = { dataSet: { fault: '' } } as object;

/** Points from the top of a field to the end of its message. */
const FIELD_HEIGHT = 64;

/** How a fault lies in the scroll view around it; nothing for one that can't be scrolled to. */
function faultPlace(fault: Element) {
  const scroller = fault.closest('[inert]') ? null : scrollerAround(fault);
  if (!scroller?.clientHeight) return [];
  const { bottom } = fault.getBoundingClientRect();
  const frame = scroller.getBoundingClientRect();
  const first = frame.top + FIELD_HEIGHT;
  // A button may cover the rest.
  const last =
    frame.bottom - (Number.parseFloat(getComputedStyle(scroller).scrollPaddingBottom) || 0);
  return {
    isSeen: bottom >= first && bottom <= last,
    scroller,
    toMiddle: bottom - Math.max(first, (frame.top + last) / 2),
  };
}

/**
 * Scrolls to the first field that is wrong, once its message is drawn. Nothing moves while one of them
 * is in sight. Whoever listens hears the messages, also when they have stood there since the last try.
 */
export function faultReveal(): void {
  afterPaint(() => {
    for (const message of document.querySelectorAll('[data-fault]:not([inert] *)')) {
      announce(message.textContent ?? '');
    }
    const faults = Array.from(document.querySelectorAll('[data-fault],[aria-invalid=true]'));
    const places = faults.flatMap(faultPlace);
    const [first] = places;
    if (!first || places.some(({ isSeen }) => isSeen)) return;
    first.scroller.scrollBy({
      behavior: reducedMotion() ? 'instant' : 'smooth',
      top: first.toMiddle,
    });
  });
}
