import { globalStyleAdd } from './globalStyle';

// What is being sent stands still: until there is an answer, nothing on its screen or sheet can be
// changed, whether it belongs to a form or only looks as if it did. The focus, the keyboard and
// scrolling stay, and so does the way out.

/** Properties of a view that stands still alone, on a screen that has more to do. */
export const STANDS_ALONE = { dataSet: { standsAlone: '' } } as object;

/** Properties of a view that is needed until there is an answer, such as a captcha. */
export const GOES_ON = { dataSet: { goesOn: '' } } as object;

/** What stands still as one, and within which keys lead from field to field. */
export const FORM_PLACE = ':is([data-stands-alone],[data-container=screen],[role=dialog])';
const FREE = '[data-goes-on],[data-way-out]';
const CONTROL = 'button,input,textarea,[role=checkbox],[role=radio],[role=switch]';

// Only what takes long shows it. Its opacity would bring hidden controls into sight.
globalStyleAdd(
  '@keyframes still{to{filter:opacity(.5)}}' +
    `[data-still]:not([inert] *) :is(${CONTROL}):not([aria-busy],:is(${FREE},${CONTROL}) *){animation:still .2s .5s forwards}`,
);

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

function isStill(target: EventTarget | null): target is Element {
  if (!(target instanceof Element)) return false;
  return target.closest(`[data-still],${FREE}`)?.matches('[data-still]') ?? false;
}

const TEXT = 'input:not([type=checkbox],[type=radio]),textarea';

/** What a field held before a key that no listener can refuse, as those that compose words. */
let before: { field: EventTarget; text: string } | undefined;

function onPress(event: Event): void {
  if (!isStill(event.target) || event.target.matches(TEXT)) return;
  event.preventDefault();
  event.stopPropagation();
}

/** Sliders and rows that are dragged hear it; scrolling doesn't need it. */
function onPointerDown(event: Event): void {
  if (isStill(event.target)) event.stopPropagation();
}

function onKeyDown(event: KeyboardEvent): void {
  if (event.key === 'Tab' || event.key === 'Escape') return;
  if (isStill(event.target) && !event.target.matches(TEXT)) event.stopPropagation();
}

function onBeforeInput(event: Event): void {
  if (!isStill(event.target)) return;
  before = { field: event.target, text: (event.target as HTMLInputElement).value };
  event.preventDefault();
}

function onInput(event: Event): void {
  if (!isStill(event.target)) return;
  event.stopPropagation();
  if (before?.field === event.target) (event.target as HTMLInputElement).value = before.text;
}

if (typeof document !== 'undefined') {
  const capture = { capture: true };
  document.addEventListener('click', onPress, capture);
  document.addEventListener('pointerdown', onPointerDown, capture);
  document.addEventListener('keydown', onKeyDown, capture);
  document.addEventListener('beforeinput', onBeforeInput, capture);
  document.addEventListener('input', onInput, capture);
}
