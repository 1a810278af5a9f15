import { FORM_PLACE } from './formMarks';

// What is being sent stands still: until there is an answer, nothing on its screen or sheet can be
// changed, whether it belongs to a form or only looks as if it did. The focus, the keyboard and
// scrolling stay, and so does the way out. `standStillGuard.ts` sees to that.

/** Where something is being done: around the control that is used, or else whatever is in front. */
function placeFind(): HTMLElement | undefined {
  for (const used of [window.event?.target, document.activeElement]) {
    const place = used instanceof Element && used.closest<HTMLElement>(FORM_PLACE);
    if (place) return place;
  }
  return [...document.querySelectorAll<HTMLElement>(FORM_PLACE)].findLast(
    (place) => place.offsetWidth > 0 && !place.closest('[inert]'),
  );
}

/** Keeps the screen or sheet that is used as it is. Returns the way to end that. */
export function standStill(): () => void {
  const place = placeFind();
  if (!place) return () => {};
  const countAdd = (change: number) => {
    const count = Number(place.dataset.still ?? 0) + change;
    if (count > 0) place.dataset.still = String(count);
    else delete place.dataset.still;
  };
  countAdd(1);
  return () => countAdd(-1);
}

/** The same for what a screen's or a sheet's main button sends; any other button acts on its own row. */
export function standStillAfterMainButton(): () => void {
  const target = window.event?.target;
  const isMain = target instanceof Element && target.closest('[data-main-button]');
  return isMain ? standStill() : () => {};
}
