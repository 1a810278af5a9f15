import { SIGHT } from './touchMoves';
import { touchPause } from './touchPause';

/** Points above a search field that is at the top of its view. */
const ABOVE_FIELD = 24;

/** No browser tells a scroll as a move: what it brings under a finger takes no presses until it could be seen. */
function scrollMove(view: Element, distance: number): void {
  const { scrollTop } = view;
  view.scrollTop += distance;
  if (view.scrollTop !== scrollTop) touchPause(view.firstElementChild, SIGHT);
}

/** Brings a search field to the top if the keyboard leaves less than half of the view for what it has found. */
function fieldRaise(field: Element, view: Element): void {
  const { top } = view.getBoundingClientRect();
  const { bottom, top: place } = field.getBoundingClientRect();
  if (bottom - top > view.clientHeight / 2) scrollMove(view, place - top - ABOVE_FIELD);
}

/** Shows the first rows of the lists below a search field, which has found others. */
export function scrollToFound(field: unknown): void {
  if (!(field instanceof Element)) return;
  for (let view = field.parentElement; view; view = view.parentElement) {
    // What moves together with the field has them below it.
    if (view.matches('[data-scrolls]')) {
      fieldRaise(field, view);
      return;
    }
    const lists = [...view.querySelectorAll('[data-scrolls]')].filter(
      (list) => getComputedStyle(list).overflowY !== 'hidden',
    );
    for (const list of lists) scrollMove(list, -list.scrollTop);
    if (lists.length > 0) return;
  }
}
